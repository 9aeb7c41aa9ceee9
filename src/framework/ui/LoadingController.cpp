/*
 * Covers a change of scene. `LoadNextScene` starts a held load and a routine that fills the bar;
 * after that `AllowActiveScene` lets the scene in, and a second routine waits for it before it
 * runs the gathered callbacks and destroys the screen. Both calls add to `onHide`, so callbacks of
 * a load that was replaced run with the next one.
 */
#include "framework/ui/LoadingController.h"

#include "content/audio/AudioManager.h"
#include "engine/scene/App.h"
#include "framework/ui/LoadingBar.h"

ENGINE_COMPONENT(LoadingController);

void LoadingController::OnCreate() {
    Singleton::OnCreate();
    // Who comes back to the game has waited enough.
    App::Focused->Add(this, [this](bool focused) {
        if (focused && isAllowed && async.IsReady()) async.Allow();
    });
}

void LoadingController::OnEnable() {
    dish->SetBool("cook", true);
    // The music waits a second, so a screen that goes sooner stays silent: `OnDisable` cancels the
    // delay.
    tune = Delay(1, [] { AudioManager::PlayMusicNormal(TypeAudio::Sound_Loading); }).Real();
    ResetLoadingToDefault();
}

void LoadingController::OnDisable() {
    tune.Cancel();
    AudioManager::StopMusicSingle(TypeAudio::Sound_Loading);
}

void LoadingController::LoadNextScene(const std::string& sceneName, Action onHideLoadingCallBack,
                                      bool isAllowActiveScene) {
    // Both routines of an earlier load must end first, or `leaving` could destroy the screen while
    // the new scene loads.
    Stop(filling);
    Stop(leaving);
    async = Scenes::LoadHeld(sceneName);
    isAllowed = isAllowActiveScene;
    if (onHideLoadingCallBack) onHide.push_back(std::move(onHideLoadingCallBack));
    ResetLoadingToDefault();
    Run(filling, IELoadingScene());
}

Routine LoadingController::IELoadingScene() {
    const LoadingBar::Show show = [this](float share) { Show(share); };
    co_await LoadingBar::FillOnceReady(async, this, show);
    if (isAllowed) AllowActiveScene();
}

void LoadingController::AllowActiveScene(Action onHideCallBack) {
    if (onHideCallBack) onHide.push_back(std::move(onHideCallBack));
    async.Allow();
    Run(leaving, LeaveWithNewScene());
}

/// Gone any earlier, it would show the old scene once more.
Routine LoadingController::LeaveWithNewScene() {
    co_await Until([this] { return async.Progress() >= 1; });
    for (const Action& hear : std::exchange(onHide, {})) Fenced(hear);
    Owner().Destroy();
}

void LoadingController::InitProcessGamePlay(float percent) { Show(percent / 100); }

void LoadingController::Show(float share) {
    barProgress->SetValue(share);
    // The cast cuts off: 0.996 reads 99%, and 100% needs a full share.
    txtProgress->SetText(std::to_string(static_cast<int>(share * 100)) + "%");
}
