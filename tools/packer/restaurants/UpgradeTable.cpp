#include "packer/restaurants/UpgradeTable.h"

#include <algorithm>

#include "packer/restaurants/Restaurant.h"

namespace packer {

/// What each purchase costs, in the order of the list: most of what was earned since the one before.
static std::vector<int> Prices(const Restaurant& restaurant) {
    constexpr float spent = 0.8f;
    const LevelNumbers& numbers = restaurant.numbers;
    const LevelMaker maker(numbers, restaurant.kitchen, restaurant.upgrades);
    std::vector<int> prices;
    int earned = 0;
    Play next{1, 1};
    for (const Purchase& purchase : restaurant.upgrades.purchases) {
        while (next <= purchase.due && next.stage <= numbers.stages) {
            earned += LevelMaker::Earned(maker.Make(next).gameplay);
            if (++next.level > numbers.levels) next = {next.stage + 1, 1};
        }
        prices.push_back(static_cast<int>(static_cast<float>(earned) * spent / 10) * 10);
        earned = 0;
    }
    return prices;
}

UpgradeCfg MakeUpgradeTable(const Restaurant& restaurant) {
    constexpr int columns = 3;
    constexpr float iconSize = 128;
    const Upgrades& upgrades = restaurant.upgrades;
    const std::vector<int> prices = Prices(restaurant);
    UpgradeCfg table;
    const auto add = [&](const std::vector<UpgradeLine>& lines, UpgradeTab tab) {
        // In rows that are about as long as each other.
        const int count = static_cast<int>(lines.size()), rows = (count + columns - 1) / columns;
        for (int place = 0; const UpgradeLine& line : lines) {
            const int inRow = place * rows / count, first = (inRow * count + rows - 1) / rows;
            for (int rank = 0; rank < upgrades.Levels(line.name); ++rank) {
                UpgradeData& row = table.datas.emplace_back();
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
    };
    add(upgrades.machines, UpgradeTab::Machine);
    add(upgrades.ingredients, UpgradeTab::Ingredient);

    std::map<std::string, int> levels;
    for (std::size_t i = 0; i < prices.size(); ++i) {
        const std::string& line = upgrades.purchases[i].line;
        const int level = ++levels.try_emplace(line, 1).first->second;
        for (UpgradeData& row : table.datas)
            if (row.configName == line && row.level == level) {
                row.costCoin = prices[i];
                row.recommend = static_cast<int>(i) + 1;
            }
    }
    return table;
}

}  // namespace packer
