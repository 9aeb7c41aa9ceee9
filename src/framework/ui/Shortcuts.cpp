/*
 * Opens the store and the social window through `PopupManager`, packing what they need to know
 * into the popup's arguments.
 */
#include "framework/ui/Shortcuts.h"

#include "content/bundles/AssetBundleSupport.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "store/window/StoreController.h"

namespace UIUtils {

bool HasStore() { return AssetBundleSupport::GetAssetModelUI("UIStore") != nullptr; }

void OpenStoreTab(int mapId, STORE_TYPE tab, std::function<void()> onCloseCb) {
    PopupManager& popups = *PopupManager::Instance();
    const auto store = StoreController::Instance();
    // An open store is only told the tab; `mapId` goes along with a new opening alone. There the
    // callback is handed over as `onHideCallBack` and waits until the store hides.
    if (store && popups.IsActivePopup(UIConstants::UIStore)) {
        store->OpenStoreTab(tab);
        if (onCloseCb) onCloseCb();
    } else {
        popups.OpenPopupWindows(UIConstants::UIStore,
                                {.args = StoreArgs{tab, mapId}, .onHideCallBack = std::move(onCloseCb)});
    }
}

void OpenSocial(SocialTabData socialTabData) {
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UISocial, {.args = std::move(socialTabData)});
}

}  // namespace UIUtils
