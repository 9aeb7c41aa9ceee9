/*
 * Silences and clears the map, then opens the loading screen and starts the build from its
 * callback. The build reports percentages to that screen and hides it at the end.
 */
#include "map/goal/EnterLevel.h"

#include "content/audio/AudioConstant.h"
#include "content/audio/AudioManager.h"
#include "content/bundles/AssetBundleLoader.h"
#include "framework/ui/LoadingController.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UITopbarManager.h"
#include "map/navigation/SupportListener.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

void EnterLevel(int restaurant, int level, int stage) {
    AudioManager::StopAllMusic();
    AudioManager::PlaySoundBtn();
    AssetBundleLoader::Instance()->LoadAudioBundleGamePlay(restaurant, {});
    // Null is possible: the listener need not exist when a level starts.
    if (const auto choice = SupportListener::Instance()) choice->ResetCacheChooseData();  // the map will return here
    UITopbarManager::Instance()->HideTopbarMap();
    PopupManager::Instance()->ClearAllPopWindows();
    // The build starts inside the callback because its progress goes to the loading screen, which
    // has to exist by then.
    PopupManager::Instance()->CreatLoadingGamePlay([=] {
        const LoadRestaurantManager::Entry entry{
            .rest = restaurant,
            .level = level,
            .stage = stage,
            .processCallback = [](float percent) { LoadingController::Instance()->InitProcessGamePlay(percent); },
            .onFinish =
                [] {
                    AudioConstant::locationAudio = LocationAudio::GamePlay;
                    LoadingController::Instance()->HideLoadingScene();
                }};
        // A level of 0 or less goes endless.
        level > 0 ? LoadRestaurantManager::LoadGameplay(entry) : LoadRestaurantManager::LoadGameplayEndless(entry);
    });
    AssetBundleLoader::Instance()->RemoveCacheMap(restaurant);
}
