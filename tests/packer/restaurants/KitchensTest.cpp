#include <gtest/gtest.h>

#include <set>

#include "packer/Content.h"
#include "packer/Faults.h"
#include "packer/pictures/Supplies.h"
#include "packer/restaurants/Restaurant.h"
#include "packer/Source.h"

using namespace packer;

TEST(Kitchens, UseAllThatItemsCanDo) {
    const Sources sources = ReadSources(std::filesystem::read_symlink("/proc/self/exe").parent_path() / "../../assets");
    Faults faults;
    Supplies supplies{FindModules()};
    const auto kinds = RestaurantItemComponentsContainer::Keys();
    std::set<std::string_view> unused(kinds.begin(), kinds.end());
    for (const char* folder : {"1-grill", "2-cafe", "3-icecream"}) {
        const std::string file = "restaurants/" + std::string(folder) + "/kitchen.json";
        const auto restaurant = Restaurant::Read({file, sources, supplies, faults});
        for (const KitchenItem& item : restaurant->kitchen.items)
            for (const std::string& kind : item.records.componentOrderList) unused.erase(kind);
    }
    EXPECT_EQ(unused, std::set<std::string_view>());
}
