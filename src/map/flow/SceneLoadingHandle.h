#pragma once

#include <functional>

#include "engine/scene/Scenes.h"
#include "engine/time/Tween.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/core/Singleton.h"

/// Leads from the start-up to the first screen of the game.
class SceneLoadingHandle final : public SingletonPersistent<SceneLoadingHandle> {
public:
    /// The player goes straight into the first level, without a map.
    bool isFirstTime = false;

    /// What a start screen shows of a load; all of it may be absent.
    struct Shown {
        Ref<Slider> bar;
        Ref<Text> percent;
    };
    /// Goes to the map once the bar is full. If it may not be shown at once, it waits for `AllowActiveScene`.
    void LoadToSceneMap(Shown shown, bool isAllowActiveScene = true, std::function<void()> onLoaded = {});
    void AllowActiveScene() { loadingScene.Allow(); }

    void OnCreate() override;

private:
    Routine IEOnLoadScene(Shown shown, bool isAllowActiveScene, std::function<void()> onLoaded);

    SceneLoad loadingScene;
};
