#pragma once

#include <functional>

#include "engine/scene/Scenes.h"
#include "engine/scene/Singleton.h"

class StartScreen;

/// Leads from the start-up to the first screen of the game.
class SceneLoadingHandle final : public SingletonPersistent<SceneLoadingHandle> {
public:
    /// The player goes straight into the first level, without a map.
    bool isFirstTime = false;

    /// For a player who has never played: begins to build the first level behind the start screen.
    void CheckFirstTimePlayGame();
    /// Goes to the map once the bar of the start screen is full, or at once without that screen. If the map may not be
    /// shown yet, it waits for `AllowActiveScene`. A new player goes into the first level as soon as it is built.
    void LoadToSceneMap(const Ref<StartScreen>& screen, bool isAllowActiveScene = true,
                        std::function<void()> onLoaded = {});
    /// The player has played before, on another device: the map comes in place of the first level.
    void LeaveFirstLevel();
    /// Lets the scene that waits be shown. If it is the first level, that begins.
    void AllowActiveScene();
    /// Changes at once, without a bar.
    static void OnLoadScene(const std::string& sceneName) { Scenes::Load(sceneName); }
    /// What the start screen's button does.
    void Play();

    void OnCreate() override;

private:
    Routine LoadGamePlay();
    void StartLoadGamePlay();
    void CheckGameplayIsReady();
    /// There is no first level, and the player gets to the map all the same.
    void GoToMapInstead();
    Routine IEOnLoadScene(Ref<StartScreen> screen, bool isAllowActiveScene, std::function<void()> onLoaded);

    SceneLoad loadingScene;
    bool IsLoadedGameplay = false;
    std::function<void()> toMap;  ///< the way there, once the start is complete
    RoutineHandle building, readiness;
};
