#pragma once

#include <optional>
#include <vector>

#include "data/tables/RestaurantTables.h"

class DataRestaurant;

/// `LOCK`: the restaurant hasn't come as far. `FULL`: nothing is left to be bought.
enum class UPGRADE_STATE { LOCK, FULL, AVAILABLE };

/// An item of the kitchen as the player has it.
struct UpgradeStep {
    const UpgradeData* currentData = nullptr;  ///< its row in the table
    const UpgradeData* upgradeData = nullptr;  ///< the row it comes to next, or the last one
    UPGRADE_STATE state = UPGRADE_STATE::LOCK;
};

/// What a restaurant's upgrade table has on one tab, or on both, and how far the player has come with it.
class UpgradeItems {
public:
    UpgradeItems(const std::vector<UpgradeData>& datas, std::optional<UpgradeTab> tab, DataRestaurant& ofRestaurant);

    /// In the order of the table.
    const std::vector<int>& ListUniqueIds() const { return ids; }
    /// Of the list, counted from 0.
    int HighestRow() const;
    UpgradeStep Find(int id) const;
    /// The row that is to be bought first, none when nothing is recommended.
    const UpgradeData* FindRecommendData() const;

private:
    std::vector<const UpgradeData*> RowsOf(int id) const;
    int SavedLevel(int id) const;

    std::vector<const UpgradeData*> rows;
    std::vector<int> ids;
    DataRestaurant& restaurant;
};
