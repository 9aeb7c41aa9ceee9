#include "map/flow/SceneLoadingHandle.h"

#include "content/localisation/I18nManager.h"
#include "map/flow/SceneName.h"
#include "store/analytics/GameAnalyticManager.h"

ENGINE_COMPONENT(SceneLoadingHandle);

void SceneLoadingHandle::OnCreate() {
    SingletonPersistent::OnCreate();
    Scenes::Loaded->Add(this, [](const std::string& name) {
        GameAnalyticManager::TrackScene(name == SceneName::SCENE_MAP ? "S2" : "S3");
    });
}

void SceneLoadingHandle::LoadToSceneMap(Shown shown, bool isAllowActiveScene, std::function<void()> onLoaded) {
    loadingScene = Scenes::LoadHeld(SceneName::SCENE_MAP);
    Run(IEOnLoadScene(std::move(shown), isAllowActiveScene, std::move(onLoaded)));
}

Routine SceneLoadingHandle::IEOnLoadScene(Shown shown, bool isAllowActiveScene, std::function<void()> onLoaded) {
    co_await Until([this] { return loadingScene.Progress() >= 0.9f; });
    if (shown.bar) {
        Tween filling = Value(this, 0, 1, 2, [shown](float share) {
                            if (shown.bar) shown.bar->SetValue(share);
                            const std::string percent = std::to_string(static_cast<int>(share * 100));
                            if (shown.percent)
                                I18nExtension::SetTextI18n(*shown.percent, "Loading_Percent", {{"PERCENT", percent}});
                        }).Real();
        co_await filling;
    }
    if (isAllowActiveScene) AllowActiveScene();
    if (onLoaded) onLoaded();
}
