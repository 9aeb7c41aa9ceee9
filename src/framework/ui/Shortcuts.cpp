#include "framework/ui/Shortcuts.h"

#include "content/bundles/AssetBundleSupport.h"
#include "data/config/GameConfigManager.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "framework/ui/UpgradeArgs.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "store/window/StoreController.h"

namespace UIUtils {

bool HasStore() { return AssetBundleSupport::GetAssetModelUI("UIStore") != nullptr; }

void OpenStoreTab(int mapId, STORE_TYPE tab, std::function<void()> onCloseCb) {
    PopupManager& popups = *PopupManager::Instance();
    const auto store = StoreController::Instance();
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

void OpenUpgrade(int resId) {
    std::shared_ptr<const SpriteAtlas> pictures;
    Fenced([&] { pictures = LoadRestaurantManager::UpgradeSprites_Load(resId); });
    const UpgradeCfg* table = GameConfigManager::Instance()->tableUpgrade.GetUpgradeCfg(resId);
    const auto missing = [resId](const char* what) {
        Log::Error(std::string(what) + " for res " + std::to_string(resId) + " is NULL");
    };
    if (!pictures) return missing("atlasHub");
    if (!table || table->datas.empty()) return missing("upgradeCfg");
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIUpgrade, {.args = UpgradeArgs{resId, pictures, table}});
}

}  // namespace UIUtils
