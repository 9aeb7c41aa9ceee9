/*
 * Loads a scene that is held back, moves the bar while it loads and lets it appear once the bar
 * has done its run. LoadNextScene starts this chain; if it was told not to allow the scene, the
 * screen stays until a caller uses AllowActiveScene, which also brings the closing callback.
 */
#include "map/flow/LoadingController.h"

#include "content/audio/AudioManager.h"
#include "engine/scene/App.h"
#include "map/flow/LoadingBar.h"

ENGINE_COMPONENT(LoadingController);

void LoadingController::OnCreate() {
    Singleton::OnCreate();
    // Who comes back to the game has waited enough.
    App::Focused->Add(this, [this](bool focused) {
        // Skips the rest of the bar, but only for a scene that may appear by itself; a held one
        // still needs its caller.
        if (focused && isAllowed && async.IsReady()) async.Allow();
    });
}

void LoadingController::OnEnable() {
    dish->SetBool("cook", true);
    Delay(1, [] { AudioManager::PlayMusicNormal(TypeAudio::Sound_Loading); }).Real();
    ResetLoadingToDefault();
}

void LoadingController::LoadNextScene(const std::string& sceneName, Action onHideLoadingCallBack,
                                      bool isAllowActiveScene) {
    async = Scenes::LoadHeld(sceneName);
    isAllowed = isAllowActiveScene;
    ResetLoadingToDefault();
    Run(IELoadingScene(std::move(onHideLoadingCallBack)));
}

Routine LoadingController::IELoadingScene(Action onHide) {
    const LoadingBar::Show show = [this](float share) { Show(share); };
    co_await LoadingBar::FillOnceReady(async, this, show);
    if (isAllowed) AllowActiveScene(std::move(onHide));
}

void LoadingController::AllowActiveScene(Action onHideCallBack) {
    async.Allow();
    Run(LeaveWithNewScene(std::move(onHideCallBack)));
}

/// Gone any earlier, it would show the old scene once more.
Routine LoadingController::LeaveWithNewScene(Action onHide) {
    co_await Until([this] { return async.Progress() >= 1; });
    // Runs while this object still exists, since Destroy comes after it.
    if (onHide) onHide();
    Owner().Destroy();
}

void LoadingController::InitProcessGamePlay(float percent) { Show(percent / 100); }

void LoadingController::Show(float share) {
    barProgress->SetValue(share);
    // Cut, not rounded: 0.999 reads 99%.
    txtProgress->SetText(std::to_string(static_cast<int>(share * 100)) + "%");
}
