/*
 * Takes the player from the start screen either into the first level or to the map. For a new
 * player CheckFirstTimePlayGame builds the level in the background, and LoadToSceneMap then only
 * polls until IsLoadedGameplay is set; otherwise LoadToSceneMap loads the map behind the bar. Both
 * ways keep their held scene in loadingScene and let it in through AllowActiveScene. When the
 * level fails or is not wanted, GoToMapInstead turns to the map through the stored toMap.
 */
#include "map/flow/SceneLoadingHandle.h"

#include "content/audio/AudioConstant.h"
#include "content/bundles/AssetBundleLoader.h"
#include "content/download/AssetBundleDefine.h"
#include "data/config/GameConfigManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/MonoExtensions.h"
#include "framework/core/SceneName.h"
#include "framework/ui/LoadingBar.h"
#include "map/flow/GameManager.h"
#include "map/flow/StartScreen.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/progress/APILevelSupport.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

ENGINE_COMPONENT(SceneLoadingHandle);

void SceneLoadingHandle::OnCreate() {
    SingletonPersistent::OnCreate();
    Scenes::Loaded->Add(this, [this](const std::string& name) {
        Log::Info("OnSceneLoaded : " + name);
        GameAnalyticManager::TrackScene(name == SceneName::SCENE_MAP ? "S2" : "S3");
    });
}

void SceneLoadingHandle::CheckFirstTimePlayGame() {
    if (!APILevelSupport::IsFirstTimePlay()) return;
    isFirstTime = true;
    Run(building, LoadGamePlay());
}

Routine SceneLoadingHandle::LoadGamePlay() {
    co_await EndOfFrame();
    GameConfigManager::Instance()->LoadLocalCfg();  // the level doesn't wait for downloads
    const int restaurant = APIItemMapSupport::GetFirstRestTaurant();
    levelState->CurrentRestaurant = restaurant;
    AssetBundleLoader::Instance()->LoadAudioBundleGamePlay(restaurant, {});
    AssetBundleLoader::Instance()->LoadAtlasBundle("commonAtlas", std::string(AssetBundleDefine::KEY_BUNDLE_UI), {});
    // The present is dealt with before the level is requested, so its window can't come up over a
    // running level.
    if (GameManager::Instance()->NeedMigrateData()) co_await GameManager::Instance()->OfferMigration();

    loadingScene = Scenes::LoadHeld(SceneName::SCENE_BLANK);
    StartLoadGamePlay();
}

void SceneLoadingHandle::StartLoadGamePlay() {
    LoadRestaurantManager::LoadGameplay({.rest = APIItemMapSupport::GetFirstRestTaurant(),
                                         .level = 1,
                                         .stage = 1,
                                         .onFinish = [this] { IsLoadedGameplay = true; },
                                         .onFail = [this] { GoToMapInstead(); },
                                         .loadScene = false});
}

void SceneLoadingHandle::CheckGameplayIsReady() {
    if (IsLoadedGameplay)
        AllowActiveScene();
    else
        Log::Info("scene not ready");
}

void SceneLoadingHandle::AllowActiveScene() {
    loadingScene.Allow();
    // For the map, letting the scene in is all; the rest starts the first level. The flags are
    // cleared on the way, so another call only repeats the Allow.
    if (!isFirstTime) return;
    Stop(readiness);
    isFirstTime = IsLoadedGameplay = false;
    GameplayManager::Instance()->OnStartGameplay();
    AudioConstant::locationAudio = LocationAudio::GamePlay;
    GameAnalyticManager::TimeToGameplay = static_cast<float>(Clock::Real());
    GameAnalyticManager::TrackingTimeFirstOpen();
}

void SceneLoadingHandle::LeaveFirstLevel() {
    // The level may still be under construction, so its routine stops before anything is taken
    // down.
    Stop(building);
    Fenced([] { GameplayManager::Instance()->Dispose(); });  // it may not have got far
    GameplayHierachyManager::Instance()->SetIsActive(false);
    GoToMapInstead();
}

void SceneLoadingHandle::GoToMapInstead() {
    Stop(readiness);
    // Must be cleared before toMap runs: toMap calls LoadToSceneMap again, which would otherwise
    // go back to waiting for the level.
    isFirstTime = IsLoadedGameplay = false;
    loadingScene = SceneLoad();
    // Empty when the level fails before LoadToSceneMap was called; that call then finds
    // isFirstTime false and loads the map itself.
    if (toMap) toMap();
}

void SceneLoadingHandle::Play() {
    // For the first level the blank scene may be ready before the restaurant is, so
    // IsLoadedGameplay decides instead.
    if (isFirstTime ? IsLoadedGameplay : loadingScene.IsReady()) AllowActiveScene();
}

static LoadingBar::Show PercentOn(const Ref<StartScreen>& screen) {
    return [screen](float share) { screen->Show("Loading_Percent", share); };
}

void SceneLoadingHandle::LoadToSceneMap(const Ref<StartScreen>& screen, bool isAllowActiveScene,
                                        std::function<void()> onLoaded) {
    if (isFirstTime) {
        LoadingBar::Fill(screen, PercentOn(screen));
        // Keeps the arguments for a later retreat; as long as the level works out, onLoaded isn't
        // called.
        toMap = [=, this] { LoadToSceneMap(screen, isAllowActiveScene, onLoaded); };
        const auto check = [this] { CheckGameplayIsReady(); };
        // Looks at once and then every second of real time; AllowActiveScene and GoToMapInstead
        // stop it.
        Run(readiness, MonoExtensions::InvokeSafeRepeatingRoutine(check, RealSeconds(0), RealSeconds(1)));
        return;
    }
    loadingScene = Scenes::LoadHeld(SceneName::SCENE_MAP);
    Run(IEOnLoadScene(screen, isAllowActiveScene, std::move(onLoaded)));
}

Routine SceneLoadingHandle::IEOnLoadScene(Ref<StartScreen> screen, bool isAllowActiveScene,
                                          std::function<void()> onLoaded) {
    const LoadingBar::Show show = PercentOn(screen);
    co_await LoadingBar::FillOnceReady(loadingScene, screen, show);
    if (isAllowActiveScene) AllowActiveScene();
    if (onLoaded) onLoaded();
}
