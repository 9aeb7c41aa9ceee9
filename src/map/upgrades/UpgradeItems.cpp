/*
 * Narrows an upgrade table down to the visible rows of a tab and sets them against the saved
 * levels. It keeps pointers into the table, which must therefore outlive it and not be resized.
 * Levels are read from the save at each call, so Find and FindRecommendData reflect a purchase
 * without a rebuild.
 */
#include "map/upgrades/UpgradeItems.h"

#include <algorithm>

#include "data/stores/DataRestaurant.h"

UpgradeItems::UpgradeItems(const std::vector<UpgradeData>& datas, std::optional<UpgradeTab> tab,
                           DataRestaurant& ofRestaurant)
    : restaurant(ofRestaurant) {
    for (const UpgradeData& row : datas) {
        if ((tab && row.tab != tab) || row.hide == 1) continue;
        rows.push_back(&row);
        if (std::ranges::find(ids, row.id) == ids.end()) ids.push_back(row.id);
    }
}

int UpgradeItems::HighestRow() const {
    return rows.empty() ? -1 : (*std::ranges::max_element(rows, {}, &UpgradeData::row))->row;
}

std::vector<const UpgradeData*> UpgradeItems::RowsOf(int id) const {
    std::vector<const UpgradeData*> found;
    std::ranges::copy_if(rows, std::back_inserter(found), [id](const UpgradeData* row) { return row->id == id; });
    return found;
}

int UpgradeItems::SavedLevel(int id) const { return restaurant.dataUpgrade.Get(id)->lvl; }

UpgradeStep UpgradeItems::Find(int id) const {
    const std::vector<const UpgradeData*> levels = RowsOf(id);
    // An unknown id gives a step with null rows, so callers should take ids from ListUniqueIds.
    if (levels.empty()) return {};
    const auto at = [&levels](int level) {
        const auto found = std::ranges::find(levels, level, &UpgradeData::level);
        return found == levels.end() ? levels.back() : *found;
    };
    // The number of rows counts as the highest level. With 3 rows, a saved level of 5 becomes 3
    // and the item is FULL.
    const int highest = static_cast<int>(levels.size()), level = std::min(SavedLevel(id), highest);
    const UpgradeData* current = at(level);
    if (level == highest) return {current, at(highest), UPGRADE_STATE::FULL};
    // An unlockAt of 5 opens once Levels() is 4.
    const bool isOpen = restaurant.Levels() >= current->unlockAt - 1;
    return {current, at(level + 1), isOpen ? UPGRADE_STATE::AVAILABLE : UPGRADE_STATE::LOCK};
}

const UpgradeData* UpgradeItems::FindRecommendData() const {
    const UpgradeData* best = nullptr;
    for (const UpgradeData* row : rows) {
        if (row->recommend == 0 || row->level <= SavedLevel(row->id) || row->unlockAt - 1 > restaurant.Levels())
            continue;
        // The lowest recommend above 0 wins; on a tie the earlier row stays.
        if (!best || row->recommend < best->recommend) best = row;
    }
    return best;
}
