/*
 * Opens and closes the popup that covers a wait.
 */
#include "framework/ui/LoadIndicator.h"

#include "framework/ui/LoadingTime.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"

namespace UIUtils {

void ShowLoadIndicator(double time, std::function<void()> onHideCallBack, Vec2 worldPos,
                       std::function<void()> onShowCallBack) {
    // Captures copies, since the popup may be loaded only after this function has returned and its
    // arguments are gone.
    const auto wait = [=](const Ref<UIPopWindows>& popup) {
        popup->Owner().Get<LoadingTime>()->OnLoading(time, onHideCallBack, worldPos);
    };
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UILoadingTime,
                                               {.onLoaded = wait, .onShowCallBack = std::move(onShowCallBack)});
}

void HideLoadIndicator(const std::function<void()>& onHidden) {
    PopupManager::Instance()->DestroyUIPopup(UIConstants::UILoadingTime);
    // Comes after the popup's removal, so that the indicator itself no longer counts as being in
    // the way.
    PopupManager::Instance()->TellIfSceneIsFree();
    if (onHidden) onHidden();
}

}  // namespace UIUtils
