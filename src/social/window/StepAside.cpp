/*
 * Tells whether a part of a window is still in view, and closes a window in such a way that it can
 * be reopened as it was.
 */
#include "social/window/StepAside.h"

#include "framework/ui/PopupManager.h"
#include "framework/ui/UIPopWindows.h"
#include "social/window/SocialTabController.h"

bool IsOpen(const Component& part) {
    const auto window = part.Owner().GetAbove<UIPopWindows>();
    return window && part.Owner().IsShown() && !window->IsHiding();
}

std::function<void()> StepAside(const Component& part, std::any data) {
    const auto window = part.Owner().GetAbove<UIPopWindows>();
    if (const auto tab = part.Owner().GetAbove<SocialTabController>()) data = SocialTabData{tab->tab, std::move(data)};
    // The callback is taken out of the window before OnHide, which thus finds none to run; it is
    // handed back when the window reopens.
    const auto comeBack = [key = window->PopupName(), data = std::move(data),
                           after = std::exchange(window->onHideCallBack, {})] {
        PopupManager::Instance()->OpenPopupWindows(key, {.args = data, .onHideCallBack = after});
    };
    window->OnHide();
    return comeBack;
}
