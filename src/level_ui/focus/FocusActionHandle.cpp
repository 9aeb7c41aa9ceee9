#include "level_ui/focus/FocusActionHandle.h"

#include "content/audio/AudioManager.h"
#include "framework/ui/TapGuard.h"

ENGINE_COMPONENT(FocusActionHandle);

void FocusActionHandle::OnPress() {
    if (!onDoubleClick) return Run(onClick);
    if (!waiting.IsRunning()) return Component::Run(waiting, WaitForAnother());
    Stop(waiting);
    Run(onDoubleClick);
}

Routine FocusActionHandle::WaitForAnother() {
    co_await RealSeconds(timeBetweenTaps);
    Run(onClick);
}

/// A copy, since it may replace the hole and with it the action.
void FocusActionHandle::Run(std::function<void()> action) {
    TapGuard::Answered();
    if (action) action();
    AudioManager::PlaySoundBtn();
}
