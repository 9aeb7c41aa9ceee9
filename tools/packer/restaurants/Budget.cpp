/*
 * Goes through the levels of each restaurant on paper and tabulates what a good player earns, buys
 * and has left. BudgetOf must take the plays in order, since the coins left carry over from row to
 * row, and Budget joins the tables into one text.
 */
#include "packer/restaurants/Budget.h"

#include <iomanip>
#include <sstream>

#include "packer/Content.h"
#include "packer/pictures/Supplies.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/restaurants/UpgradeTable.h"
#include "packer/Source.h"

namespace packer {

static std::string BudgetOf(const Source& levels) {
    constexpr int tip = 2;  // a guest who waited a little
    const auto restaurant = Restaurant::Read(levels);
    // A restaurant that can't be read adds no table.
    if (!restaurant) return "";
    const LevelMaker maker(restaurant->numbers, restaurant->kitchen, restaurant->upgrades);
    const std::vector<UpgradeData> upgrades = MakeUpgradeTable(*restaurant).datas;
    const LevelNumbers& numbers = restaurant->numbers;
    const auto& purchases = restaurant->upgrades.purchases;

    std::ostringstream table;
    table << levels.file << "\nstage level  goal   of  earned  good player  left  then buys\n";
    int left = 0;
    for (Play play{1, 1}; play.stage <= numbers.stages; play = numbers.After(play)) {
        const DataRow row = maker.Make(play);
        int customers = 0;
        for (const int orders : row.menu.idsListDatas) customers += orders;
        // A good player gets the level's coins and a tip from each customer, so 10 customers add
        // 20. `earned` is only shown and doesn't enter `left`.
        const int earned = LevelMaker::Earned(row.gameplay), good = maker.Coins(play) + customers * tip;
        std::string bought;
        left += good;
        // `recommend` counts purchases from 1, so purchases[0] goes with recommend 1. Costs come
        // off after the coins of the level went in, and `left` drops below zero when they don't
        // cover them.
        for (std::size_t i = 0; i < purchases.size(); ++i)
            for (const UpgradeData& upgrade : upgrades)
                if (purchases[i].due == play && upgrade.recommend == static_cast<int>(i) + 1) {
                    left -= upgrade.costCoin;
                    bought += "  " + upgrade.name + " " + std::to_string(upgrade.level) + " for " +
                              std::to_string(upgrade.costCoin);
                }
        table << std::setw(5) << play.stage << std::setw(6) << play.level << std::setw(6) << row.gameplay.winScore
              << std::setw(5) << maker.Holds(play, row.gameplay.isFinish) << std::setw(8) << earned << std::setw(13)
              << good << std::setw(6) << left << bought << "\n";
    }
    return table.str();
}

std::string Budget(const ContentPlaces& places, Faults& faults) {
    Supplies supplies(places.modules);
    const Sources sources = ReadSources(places.sources);
    std::string all;
    // Other files of a restaurant are passed over, so that each gets a single table.
    for (const auto& source : sources)
        if (RestaurantNumber(source.first) && source.first.ends_with("/levels.json"))
            all += BudgetOf({source.first, sources, supplies, faults});
    return all;
}

}  // namespace packer
