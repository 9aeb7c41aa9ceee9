#include "map/flow/SceneLoadingHandle.h"

#include "engine/time/Tween.h"
#include "map/flow/SceneName.h"
#include "map/flow/StartScreen.h"
#include "store/analytics/GameAnalyticManager.h"

ENGINE_COMPONENT(SceneLoadingHandle);

void SceneLoadingHandle::OnCreate() {
    SingletonPersistent::OnCreate();
    Scenes::Loaded->Add(this, [](const std::string& name) {
        GameAnalyticManager::TrackScene(name == SceneName::SCENE_MAP ? "S2" : "S3");
    });
}

void SceneLoadingHandle::LoadToSceneMap(const Ref<StartScreen>& screen, bool isAllowActiveScene,
                                        std::function<void()> onLoaded) {
    loadingScene = Scenes::LoadHeld(SceneName::SCENE_MAP);
    Run(IEOnLoadScene(screen, isAllowActiveScene, std::move(onLoaded)));
}

Routine SceneLoadingHandle::IEOnLoadScene(Ref<StartScreen> screen, bool isAllowActiveScene,
                                          std::function<void()> onLoaded) {
    co_await Until([this] { return loadingScene.IsReady(); });
    if (screen) {
        Tween filling =
            Value(screen, 0, 1, 2, [screen](float share) { screen->Show("Loading_Percent", share); }).Real();
        co_await filling;
    }
    if (isAllowActiveScene) AllowActiveScene();
    if (onLoaded) onLoaded();
}
