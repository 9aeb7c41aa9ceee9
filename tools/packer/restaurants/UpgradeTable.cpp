#include "packer/restaurants/UpgradeTable.h"

#include <algorithm>
#include <cmath>

#include "packer/restaurants/Restaurant.h"

namespace packer {

/// What each purchase costs, in the order of the list. Once it is due, a player has spent about half of all coins that
/// the orders held so far; that share grows towards the end, where coins would have no use otherwise.
static std::vector<int> Prices(const Restaurant& restaurant) {
    constexpr float atFirst = 0.55f, atLast = 1;
    const LevelNumbers& numbers = restaurant.numbers;
    const LevelMaker maker(numbers, restaurant.kitchen, restaurant.upgrades);
    const std::vector<Purchase>& purchases = restaurant.upgrades.purchases;
    std::vector<int> prices;
    int held = 0, spent = 0;
    Play next{1, 1};
    for (const Purchase& purchase : purchases) {
        for (; next <= purchase.due && next.stage <= numbers.stages; next = numbers.After(next))
            held += maker.Coins(next);
        const float way = static_cast<float>(prices.size() + 1) / static_cast<float>(purchases.size());
        const float share = std::lerp(atFirst, atLast, way * way);
        prices.push_back(static_cast<int>(static_cast<float>(held) * share - static_cast<float>(spent)) / 10 * 10);
        spent += prices.back();
    }
    return prices;
}

/// Adds all levels of each line. They stand in rows that are about as long as each other.
static void AddLines(const std::vector<UpgradeLine>& lines, UpgradeTab tab, const Upgrades& upgrades,
                     std::vector<UpgradeData>& to) {
    constexpr int columns = 3;
    constexpr float iconSize = 128;
    const int count = static_cast<int>(lines.size()), rows = (count + columns - 1) / columns;
    for (int place = 0; const UpgradeLine& line : lines) {
        const int inRow = place * rows / count, first = (inRow * count + rows - 1) / rows;
        for (int rank = 0; rank < upgrades.Levels(line.name); ++rank) {
            UpgradeData& row = to.emplace_back();
            row.id = line.id;
            row.name = row.configName = line.name;
            row.level = rank + 1;
            row.image = line.name + "#" + std::to_string(row.level);
            row.burnTime = UpgradeLine::At(line.burn, rank);
            row.cookTime = UpgradeLine::At(line.cook, rank);
            row.capacity = UpgradeLine::At(line.slots, rank, 1);
            row.foodPrice = UpgradeLine::At(line.coins, rank);
            row.unlockAt = line.opens;
            row.row = inRow;
            row.col = place - first;
            row.tab = tab;
            row.iconWidth = row.iconHeight = iconSize;
        }
        ++place;
    }
}

/// The player is told to buy them in the order of the list, each time the next level of its line.
static void SetPrices(const Restaurant& restaurant, std::vector<UpgradeData>& rows) {
    std::map<std::string, int> levels;
    for (int number = 0; const int price : Prices(restaurant)) {
        const std::string& line = restaurant.upgrades.purchases[static_cast<std::size_t>(number++)].line;
        const int level = ++levels.try_emplace(line, 1).first->second;
        for (UpgradeData& row : rows)
            if (row.configName == line && row.level == level) row.costCoin = price, row.recommend = number;
    }
}

UpgradeCfg MakeUpgradeTable(const Restaurant& restaurant) {
    const Upgrades& upgrades = restaurant.upgrades;
    UpgradeCfg table;
    AddLines(upgrades.machines, UpgradeTab::Machine, upgrades, table.datas);
    AddLines(upgrades.ingredients, UpgradeTab::Ingredient, upgrades, table.datas);
    SetPrices(restaurant, table.datas);
    return table;
}

}  // namespace packer
