/*
 * Checks the three restaurants' kitchen files against what the game can do and against the grill's
 * table of map gates. The fixture reads the restaurants anew for each test and keeps them in map
 * order. One test strikes used component kinds off the registered ones, the other makes the levels
 * and counts their keys up to each gate.
 */
#include <gtest/gtest.h>

#include <set>

#include "data/tables/ItemMapConfigure.h"
#include "packer/Content.h"
#include "packer/Faults.h"
#include "packer/pictures/Supplies.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"

using namespace packer;

namespace {

/// The restaurants as their designers wrote them.
struct Kitchens : testing::Test {
    // Starts from the program's own path, so the tests find the assets whatever the working
    // directory is.
    const Sources sources = ReadSources(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../../assets");
    Faults faults;
    Supplies supplies{FindModules()};
    std::vector<Restaurant> all;

    Kitchens() {
        // The order matters: a gate's id_map is used as a position in this list, so id_map 2 must
        // find the cafe at index 1.
        for (const char* folder : {"1-grill", "2-cafe", "3-icecream"})
            all.push_back(Restaurant::Read(In(folder)).value());
    }
    Source In(const std::string& folder) {
        return {"restaurants/" + folder + "/kitchen.json", sources, supplies, faults};
    }
};

}  // namespace

TEST_F(Kitchens, UseAllThatItemsCanDo) {
    const auto kinds = RestaurantItemComponentsContainer::Keys();
    // Starts with every registered kind; a kind that no kitchen item uses stays in the set and
    // shows up by name in the failure.
    std::set<std::string_view> unused(kinds.begin(), kinds.end());
    for (const Restaurant& restaurant : all)
        for (const KitchenItem& item : restaurant.kitchen.items)
            for (const std::string& kind : item.records.componentOrderList) unused.erase(kind);
    EXPECT_EQ(unused, std::set<std::string_view>());
}

TEST_F(Kitchens, OpenEachGateAsItsLastLevelIsWon) {
    for (const auto& map : In("1-grill").Record<std::vector<ItemMapConfigure>>("tables/table_map.json")) {
        const Restaurant& restaurant = all.at(static_cast<std::size_t>(map.id_map - 1));
        const DataFile levels = LevelMaker(restaurant.numbers, restaurant.kitchen, restaurant.upgrades).MakeAll();
        // Both run on from gate to gate, so num_key is the sum since the first level. With gates
        // at levels 5 and 10, the second one adds the levels at index 5 to 9.
        int keys = 0, level = 0;
        for (const LevelStage& gate : map.unlock_data) {
            for (; level < gate.level; ++level) {
                // Before each level up to the gate the keys must still be too few. Together with
                // the equality below, this makes the gate's own level bring the last key.
                EXPECT_LT(keys, gate.num_key) << "restaurant " << map.id_map << ", before level " << level + 1;
                keys += levels.levels.at(static_cast<std::size_t>(level)).classes[0].gameplay.IsKey();
            }
            EXPECT_EQ(keys, gate.num_key) << "restaurant " << map.id_map << ", after level " << level;
        }
    }
}
