/*
 * Builds the levels and the upgrade table of a restaurant as the game will get them and tests the
 * results against what a player can do. CheckLevels takes each play from a LevelMaker, then the
 * endless run, and at last compares the levels with the map, its gates and its tours.
 * CheckUpgrades first gathers the valid names from machines and ingredients, as the purchases are
 * then matched with them, and ends with the finished rows and their pictures. Faults are collected
 * while the checks go on; only a restaurant absent from the map cuts CheckLevels short.
 */
#include "packer/restaurants/LevelCheck.h"

#include <algorithm>
#include <cmath>
#include <ranges>
#include <set>

#include "data/tables/ItemMapConfigure.h"
#include "data/tables/TutorialModel.h"
#include "packer/Faults.h"
#include "packer/pictures/AtlasSource.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/restaurants/UpgradeTable.h"
#include "packer/Source.h"
#include "packer/SourceObject.h"
#include "packer/Texts.h"
#include "simulation/level/GoalTypes.h"

namespace packer {

// The row is judged after LevelMaker::Make has merged the exceptions into it, so values set by
// hand must keep the same limits as computed ones.
static void CheckStage(const LevelMaker& maker, Play play, const Source& source) {
    const GameplayDataRow row = maker.Make(play).gameplay;
    const auto fault = [&](const std::string& what) { source.Fault(play.Name(), what); };
    // At most 95 percent of what the orders hold may be asked for, rounded down: 40 customers
    // allow 38, and 10 allow 9. If they hold just 1, the limit is 0 and no winScore passes.
    const int highest = maker.Holds(play, row.isFinish) * 95 / 100;
    if (row.isFinish < 1 || row.isFinish > std::ssize(GameUtils::GoalModes())) fault("there is no goal of that code");
    if (row.winScore < 1 || row.winScore > highest)
        fault("winScore: " + std::to_string(row.winScore) + " is not between 1 and " + std::to_string(highest));
    const auto [dish, seconds] = maker.SlowestDish(play);
    // The comparison uses the exact time and the message rounds it up. For a dish of 20.4 seconds,
    // 20 is reported as too short and 21 is named as what it takes.
    const auto expectTime = [&](const std::string& what, int given) {
        if (static_cast<float>(given) < seconds)
            fault(what + std::to_string(given) + " seconds are too short for \"" + dish + "\", which takes " +
                  std::to_string(static_cast<int>(std::ceil(seconds))));
    };
    if (GameUtils::IsLevelTimer(row.isFinish)) expectTime("timeLevel: ", row.timeLevel);
    expectTime("timeCusWait: ", row.timeCusWait);
    if (row.timeBar <= 0) fault("timeBar: it must be above 0");
    if (row.timeInitMin <= 0 || row.timeInitMin > row.timeInitMax)
        fault("timeInitMin: it must lie above 0, up to timeInitMax");
}

static void CheckEndless(const DataFileEndless& endless, const Source& source) {
    // Starting from 0 makes the first goal at least 1. Each row is compared with the one directly
    // before it, even a faulty one: of 10, 8, 9 only the 8 is reported.
    int goal = 0;
    for (const DataFileEndless::DataRowEndless& row : endless.rows) {
        const GameplayDataRowEndless& step = row.gameplay;
        const auto fault = [&](const char* what) { source.Fault("endless, row " + std::to_string(step.Level), what); };
        if (std::min({step.TimeInitCus, step.TimeBar, step.TimeBurn}) <= 0) fault("all times must be above 0");
        if (step.Goal <= goal) fault("the goal must be higher than the one before");
        goal = step.Goal;
    }
    // The loop says nothing about an empty list, so that needs a report of its own.
    if (endless.rows.empty()) source.Fault("endless", "there are no rows");
}

/// How many the first way through the levels has brought after that one.
static int KeysUpTo(int last, const DataFile& levels) {
    // The level `last` itself counts, and a number beyond the end takes all levels. LevelMaker
    // gives the first stage a key at the second, third and fifth level of each five, so without
    // exceptions there are 3 up to level 5 and 6 up to level 10.
    return static_cast<int>(std::ranges::count_if(levels.levels | std::views::take(last), [](const LevelData& level) {
        return level.classes.at(0).gameplay.IsKey();
    }));
}

/// A gate hides the levels behind it until the player has its keys. Play leads on through the first stages and doesn't
/// ask it, so it has to open by then.
static void CheckGates(const ItemMapConfigure& map, const DataFile& levels, Faults& faults) {
    for (const LevelStage& gate : map.unlock_data)
        if (const int keys = KeysUpTo(gate.level, levels); gate.num_key > keys)
            faults.Add("tables/table_map.json",
                       "restaurant " + std::to_string(map.id_map) + ", level " + std::to_string(gate.level),
                       std::to_string(gate.num_key) + " keys are asked for, but the first stages bring only " +
                           std::to_string(keys));
}

/// Once the keys of the first restaurant open the next one, its guided tours lead only there.
static void CheckTours(const ItemMapConfigure& map, const DataFile& levels, const Source& source) {
    const std::string file = "tables/table_tutorial_map.json";
    // Reaching the required number is already too late. With the usual keys and a require_key of
    // 6, a tour with level_show 10 is reported, while one with 9 passes with its 5 keys.
    for (const auto& tour : source.Record<std::vector<TutorialModel>>(file))
        if (map.id_map == 1 && tour.res_id == 1 && KeysUpTo(tour.level_show, levels) >= map.require_key)
            source.faults.Add(file, tour.key_tut,
                              "level_show: " + std::to_string(tour.level_show) +
                                  " is too late, as the next restaurant can be open by then");
}

// LevelMaker::Make looks exceptions up by the name of the play, so a misspelt one would simply
// have no effect. The valid names come from walking through all plays with After.
static void CheckExceptions(const LevelNumbers& numbers, const Source& source) {
    std::vector<std::string> plays;
    for (Play play{1, 1}; play.stage <= numbers.stages; play = numbers.After(play)) plays.push_back(play.Name());
    for (const auto& entry : numbers.except) source.At("except").ExpectOneOf(plays, entry.first, "play called");
}

void CheckLevels(const Restaurant& restaurant, const Source& source) {
    const LevelNumbers& numbers = restaurant.numbers;
    const LevelMaker maker(numbers, restaurant.kitchen, restaurant.upgrades);
    // LevelMaker::Deal clamps the dishes of an order to 1 to 3, which would silently bend numbers
    // outside that range. The growth in between needs no check, as the clamp bounds it.
    if (const auto [first, more, most] = numbers.dishes; std::min(first, most) < 1 || std::max(first, most) > 3)
        source.Fault("dishes", "an order has one to three of them");
    CheckExceptions(numbers, source);
    std::set<int> goals;
    for (int stage = 1; stage <= numbers.stages; ++stage)
        for (int level = 1; level <= numbers.levels; ++level) {
            CheckStage(maker, {stage, level}, source);
            // The goal is taken from the finished row, so one that an exception brings in counts,
            // and one that it replaces doesn't.
            goals.insert(maker.Make({stage, level}).gameplay.isFinish);
        }
    for (int code = 1; code <= std::ssize(GameUtils::GoalModes()); ++code)
        if (!goals.contains(code)) source.Fault("goals", "no level has the goal " + std::to_string(code));
    CheckEndless(maker.MakeEndless(), source);
    constexpr int lastTour = 7;
    if (restaurant.id == 1 && numbers.levels < lastTour)
        source.Fault("levels", "the map's tutorials speak of level " + std::to_string(lastTour));

    const auto maps = source.Record<std::vector<ItemMapConfigure>>("tables/table_map.json");
    const auto map = std::ranges::find(maps, restaurant.id, &ItemMapConfigure::id_map);
    // This must stand before the first use of `map`. Without an entry there are no gates or keys
    // to compare, so the rest is left out.
    if (map == maps.end()) return source.Fault("levels", "the restaurant is not on the map");
    if (map->num_level != numbers.levels || map->num_stage != numbers.stages)
        source.Fault("levels", "the map has " + std::to_string(map->num_level) + " levels of " +
                                   std::to_string(map->num_stage) + " stages");
    // Gates and tours count keys in the levels as made here, even if the map has just been found
    // to give another number of them.
    const DataFile levels = maker.MakeAll();
    CheckGates(*map, levels, source.faults);
    CheckTours(*map, levels, source);
}

/// Nobody pays for what is worse, or for a time that no food has.
static void CheckValues(const UpgradeLine& line, const Kitchen& kitchen, const Place& place) {
    // `isWorse` gets a value and its successor. Slots, burn and coins may not fall and cook may
    // not rise; equal neighbours pass, as do lists with fewer than two values. A cook of 8, 6, 7
    // is reported for the step from 6 to 7, and each list at most once.
    const auto expect = [&](const char* name, const std::vector<int>& values, auto isWorse) {
        if (std::ranges::adjacent_find(values, isWorse) != values.end())
            place.Fault(std::string(name) + ": a level is worse than the one before");
    };
    expect("slots", line.slots, std::greater());
    expect("cook", line.cook, std::less());
    expect("burn", line.burn, std::greater());
    expect("coins", line.coins, std::greater());
    const auto burns = [&](const KitchenItem& item) {
        // CanBurn has to be asked first, as the timer data is followed only for items that pass
        // it.
        return item.CanBurn() && item.records.showFoodTimerData->playTimeByItem == line.name;
    };
    if (!line.burn.empty() && std::ranges::none_of(kitchen.items, burns))
        place.Fault("burn: nothing that it times has a ShowFoodTimer of the type COOKED");
}

void CheckUpgrades(const Restaurant& restaurant, const Source& source) {
    const Upgrades& upgrades = restaurant.upgrades;
    const Texts texts(source.Json("texts/en.json"));
    std::vector<std::string> names;
    std::set<int> ids;
    for (const auto* lines : {&upgrades.machines, &upgrades.ingredients})
        for (const UpgradeLine& line : *lines) {
            // Machines and ingredients share one set of names, so one that stands in both lists is
            // a duplicate too. The second line is skipped whole; its id isn't even recorded.
            if (std::ranges::find(names, line.name) != names.end()) {
                source.At(line.name).FaultTwice();
                continue;
            }
            // Unlike a repeated name, a repeated id doesn't end the checks of the line: its values
            // and its text are still looked at.
            if (!ids.insert(line.id).second) source.At("id " + std::to_string(line.id)).FaultTwice();
            names.push_back(line.name);
            CheckValues(line, restaurant.kitchen, source.At(line.name));
            texts.Expect("Upgrade/upgr_" + std::to_string(restaurant.id) + "_" + std::to_string(line.id),
                         source.At(line.name));
        }
    Play before;
    for (const Purchase& purchase : upgrades.purchases) {
        const UpgradeLine* line = upgrades.Find(purchase.line);
        source.At("purchases").ExpectOneOf(names, purchase.line, "upgrade");
        // An unknown name gives null and is reported by ExpectOneOf alone. In stage 1 a purchase
        // due at level 4 may be of a line that opens at level 5, but not at 6. Purchases of later
        // stages aren't compared.
        if (line && purchase.due.stage == 1 && line->opens > purchase.due.level + 1)
            source.Fault(purchase.line, "it opens at level " + std::to_string(line->opens) + ", later than it is due");
        // Equal counts as wrong too, so no two purchases can be due at the same play.
        if (purchase.due <= before)
            source.Fault(purchase.line, "purchases must stand in the order in which they are due");
        before = purchase.due;
    }
    // A collector of its own keeps what the reading finds out of this report; it is dropped at the
    // end.
    Faults known;  // reported when the pictures were made
    const std::string file = source.Beside("pictures.json");
    const AtlasSource pictures = ReadAtlasSource(source.Json(file), file, known);
    // An upgrade has a row for each level, and this holds the names already reported, so several
    // missing pictures of one upgrade give a single fault. The name goes in only when a picture is
    // missing, as the insertion comes second in the condition.
    std::set<std::string> bare;
    for (const UpgradeData& row : MakeUpgradeTable(restaurant).datas) {
        // The first level may be free. From the second on, a cost of 0 or less is taken to mean
        // that no purchase covers it.
        if (row.level > 1 && row.costCoin <= 0)
            source.Fault(row.name, "nobody is told to buy its level " + std::to_string(row.level));
        const std::string picture = "upgrade/" + row.image;
        if (!pictures.Find(picture) && bare.insert(row.name).second)
            source.Fault(row.name, "there is no picture \"" + picture + "\" in assets/" + file);
    }
    // The map's tutorials name these.
    for (const int id : {1, 2})
        if (restaurant.id == 1 && std::ranges::find(upgrades.machines, id, &UpgradeLine::id) == upgrades.machines.end())
            source.Fault("machines", "the first restaurant needs one with the id " + std::to_string(id));
}

}  // namespace packer
