#pragma once

#include <functional>

#include "framework/ui/SocialTabData.h"
#include "framework/ui/StoreArgs.h"

/// Short ways to the large popups.
namespace UIUtils {

/// Whether the content holds one.
bool HasStore();
/// In the open store it only changes the tab, and `onCloseCb` runs at once.
void OpenStoreTab(int mapId, STORE_TYPE tab, std::function<void()> onCloseCb = {});
/// `OpenSocial({SOCIAL_TAB::CHAT})`
void OpenSocial(SocialTabData socialTabData);

}  // namespace UIUtils
