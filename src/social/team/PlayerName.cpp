/*
 * Tells whether the player has a name of his own, and leads to the profile to choose one.
 */
#include "social/team/PlayerName.h"

#include "data/account/DataLoginUtils.h"
#include "data/stores/DataManager.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"

bool PlayerName::IsOwn() {
    // Either is enough: a changed name, or a sign-in other than by device.
    return DataManager::GetDataModel().currency.NameChangedTimes() > 0 ||
           DataLoginUtils::SyncLoginType() != static_cast<int>(LOGIN_TYPE::DEVICE);
}

void PlayerName::Change(std::function<void()> onClosed) {
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIUserProfile, {.onHideCallBack = std::move(onClosed)});
}
