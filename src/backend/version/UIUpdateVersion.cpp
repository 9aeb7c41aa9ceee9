/*
 * Shows the update popup with the text and the force flag that were read last, and leads either
 * into the game or to the address of the new version.
 */
#include "backend/version/UIUpdateVersion.h"

#include "backend/version/UpdateVersionController.h"
#include "content/download/DownloadController.h"
#include "data/config/GameConfigManager.h"
#include "framework/ui/Notices.h"

ENGINE_COMPONENT(UIUpdateVersion);

void UIUpdateVersion::OnShow() {
    UIPopWindows::OnShow();
    txtContent->SetText(UpdateVersionController::UpdateConfigure->content);
    // Only the exact text "YES" takes the button away; any other leaves the way into the game
    // open.
    btnLater->Owner().SetActive(UpdateVersionController::UpdateConfigure->force_update != "YES");
}

void UIUpdateVersion::OnClickButtonLater() {
    CloseAfter([] { DownloadController::Instance()->EnterGame(); });
}

/// The popup stays, for whoever comes back without the new version.
void UIUpdateVersion::OnClickButtonUpdate() {
    UIUtils::OpenAddress(GameConfigManager::Instance()->tableGlobal.link_app_android);
}
