/*
 * Gathers the upgrade pictures and the upgrade table of one restaurant and hands both to the
 * upgrade window, or logs what is missing and opens nothing.
 */
#include "simulation/restaurant/OpenUpgrade.h"

#include "data/config/GameConfigManager.h"
#include "engine/base/Log.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

namespace UIUtils {

void OpenUpgrade(int resId) {
    std::shared_ptr<const SpriteAtlas> pictures;
    // A load that throws assigns nothing, so the pictures stay null for the check below.
    Fenced([&] { pictures = LoadRestaurantManager::UpgradeSprites_Load(resId); });
    const UpgradeCfg* table = GameConfigManager::Instance()->tableUpgrade.GetUpgradeCfg(resId);
    const auto missing = [resId](const char* what) {
        Log::Error(std::string(what) + " for res " + std::to_string(resId) + " is NULL");
    };
    if (!pictures) return missing("atlasHub");
    if (!table || table->datas.empty()) return missing("upgradeCfg");
    // The window shares ownership of the pictures but gets the table as a plain pointer, so the
    // table must outlive it.
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIUpgrade, {.args = UpgradeArgs{resId, pictures, table}});
}

}  // namespace UIUtils
