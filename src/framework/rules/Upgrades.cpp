/*
 * Derives unlocks and upgrade progress by joining the rows of the upgrade table with the levels
 * stored in DataManager. An item has a row for each of its levels, so its id can occur several
 * times in a restaurant's rows. Item-wise questions therefore go through ShownItems, whose set
 * holds each id once and leaves out hidden rows.
 */
#include "framework/rules/Upgrades.h"

#include <algorithm>
#include <set>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"

namespace GameUtils {

static const std::vector<UpgradeData>& Rows(int resId) {
    return GameConfigManager::Instance()->tableUpgrade.GetAllUpgradeDataByResId(resId);
}

/// The items that the player sees.
static std::set<int> ShownItems(int resId) {
    std::set<int> ids;
    for (const UpgradeData& row : Rows(resId))
        if (row.hide != 1) ids.insert(row.id);
    return ids;
}

int GetUnlockDish(int resId, int levelId) {
    if (levelId == 1) return -1;  // those are there from the start
    const auto& rows = Rows(resId);
    // If several rows name the same level, the first in table order wins.
    const auto found = std::ranges::find(rows, levelId, &UpgradeData::unlockAt);
    return found == rows.end() ? -1 : found->id;
}

int GetMaxLevelUpgrade(int resId, int id) {
    int highest = -1;
    for (const UpgradeData& row : Rows(resId))
        if (row.id == id) highest = std::max(highest, row.level);
    return highest;
}

int UpgradeNumber(const std::vector<UpgradeData>& rows, const std::string& configName) {
    return rows.empty() ? 3 : static_cast<int>(std::ranges::count(rows, configName, &UpgradeData::configName));
}

bool IsFullUpgrade(int resId) {
    // The check for rows is needed because all_of is true for an empty set: a restaurant without
    // rows would otherwise count as complete.
    return !Rows(resId).empty() && std::ranges::all_of(ShownItems(resId), [resId](int id) {
        return DataManager::Instance()->GetItemUpgradeData(resId, id) >= GetMaxLevelUpgrade(resId, id);
    });
}

int UpgradeMadeCount(int resId) {
    int steps = 0;
    // Level 1 costs no step, so items at levels 3 and 1 make 2 steps. The lower bound keeps an
    // item at level 0 from taking one away.
    for (const int id : ShownItems(resId))
        steps += std::max(DataManager::Instance()->GetItemUpgradeData(resId, id) - 1, 0);
    return steps;
}

}  // namespace GameUtils
