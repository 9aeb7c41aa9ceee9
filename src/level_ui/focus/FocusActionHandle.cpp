#include "level_ui/focus/FocusActionHandle.h"

#include <limits>

#include "content/audio/AudioManager.h"
#include "framework/ui/TapGuard.h"

ENGINE_COMPONENT(FocusActionHandle);

void FocusActionHandle::OnPress() {
    if (!onDoubleClick) return Run(onClick);
    if (!waiting.IsRunning()) return Component::Run(waiting, WaitForAnother());
    Stop(waiting);
    Run(onDoubleClick);
}

/// Where one tap alone does nothing, the second may come as late as it likes.
Routine FocusActionHandle::WaitForAnother() {
    co_await RealSeconds(onClick ? *timeBetweenTaps : std::numeric_limits<double>::infinity());
    Run(onClick);
}

/// A copy, since it may replace the hole and with it the action.
void FocusActionHandle::Run(std::function<void()> action) {
    TapGuard::Answered();
    if (action) action();
    AudioManager::PlaySoundBtn();
}
