#include "devtools/authoring/TestSpine.h"

#include "content/bundles/AssetBundleManager.h"
#include "content/skeleton/SpineController.h"
#include "engine/input/Input.h"
#include "engine/scene/Scenes.h"
#include "framework/core/ExceptionMan.h"
#include "simulation/restaurant/MorvikUtilities.h"

ENGINE_COMPONENT(TestSpine);

TestSpine::~TestSpine() = default;

void TestSpine::OnStart() {
    const std::string path = MorvikUtilities::GetRestaurantFolderPath(restaurant, true, false) + *bundle;
    auto error = Korvane::AssetBundleManager::LoadError::None;
    const auto made = Korvane::AssetBundleManager::Instance().LoadGameObject(path, *object, error);
    if (!made) throw GlobalKorvanes::ExceptionMan::GetException_Bundle(path, *object, {static_cast<int>(error)});
    const Ref<SceneObject> shown = made->Make(Scenes::FindObject("Canvas"));
    shown->SetAnchoredPosition({});
    shown->SetScale({0.1f, 0.1f});
    spine = std::make_unique<Korvane::SpineController>(shown->Get<SkeletonView>(), SPINE_TAG::NONE);
}

void TestSpine::OnUpdate() {
    if (!spine) return;
    if (Input::KeyPressed(Key::Space)) spine->Play(*animation, true);
    if (Input::KeyPressed(Key::Escape)) spine->Play(*animation2, true);
}
