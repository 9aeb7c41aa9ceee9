/*
 * Opens the contact popup and posts Closed when it is destroyed, or at once when it didn't become
 * active, so that whoever waits for the notice isn't left waiting.
 */
#include "store/contact/ContactUsController.h"

#include "framework/core/NotificationCenter.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"

ENGINE_COMPONENT(ContactUsController);

static void TellClosed() { NotificationCenter::DefaultCenter().PostNotification(ContactUsController::Closed); }

void ContactUsController::Open() {
    PopupManager& popups = *PopupManager::Instance();
    popups.OpenPopupWindows(UIConstants::UIContactUs);
    if (!popups.IsActivePopup(UIConstants::UIContactUs)) TellClosed();
}

void ContactUsController::OnDestroy() { TellClosed(); }
