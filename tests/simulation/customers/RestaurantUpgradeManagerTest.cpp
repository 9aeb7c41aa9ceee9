/*
 * Keeps new upgrades apart by restaurant: a repeated name is listed once, at its first place,
 * taking the list empties it, and Dispose drops it. A dish without a known price throws.
 */
#include "simulation/customers/RestaurantUpgradeManager.h"

#include "support/GameplayFiles.h"

TEST(RestaurantUpgradeManager, AnUpgradeCountsOnceAndForItsRestaurantOnly) {
    using namespace RestaurantUpgradeManager;
    LevelDataApp app;
    for (const char* name : {"grill", "bun", "grill"}) UpgradeItem(1, name);
    UpgradeItem(2, "fryer");
    EXPECT_EQ(TakeNewUpgrades(1), (std::vector<std::string>{"grill", "bun"}));
    EXPECT_TRUE(TakeNewUpgrades(1).empty());
    Dispose(2);
    EXPECT_TRUE(TakeNewUpgrades(2).empty());
    EXPECT_THROW(CoinOfServeItem("burger"), std::exception);
}
