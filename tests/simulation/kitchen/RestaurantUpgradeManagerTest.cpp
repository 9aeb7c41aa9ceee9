/*
 * Checks what kitchen upgrades lead to: a list of newly upgraded items for each restaurant, the
 * coins of a dish, and the speed of food animations. Coins are looked up in a list that must first
 * be built from the config tables and the player's saved levels, whereas timescales are worked out
 * from the arguments alone.
 */
#include "simulation/kitchen/RestaurantUpgradeManager.h"

#include "data/stores/DataManager.h"
#include "simulation/kitchen/SpineTimescales.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "support/GameplayFiles.h"

TEST(RestaurantUpgradeManager, AnUpgradeCountsOnceAndForItsRestaurantOnly) {
    using namespace RestaurantUpgradeManager;
    LevelDataApp app;
    for (const char* name : {"grill", "bun", "grill"}) UpgradeItem(1, name);
    UpgradeItem(2, "fryer");
    // The second grill adds nothing, and names keep the order of their first upgrade. Taking them
    // empties the list.
    EXPECT_EQ(TakeNewUpgrades(1), (std::vector<std::string>{"grill", "bun"}));
    EXPECT_TRUE(TakeNewUpgrades(1).empty());
    Dispose(2);
    EXPECT_TRUE(TakeNewUpgrades(2).empty());
    // No dish list has been built here, so the lookup throws instead of returning zero coins.
    EXPECT_THROW(CoinOfServeItem("burger"), std::exception);
}

TEST(RestaurantUpgradeManager, ADishCostsWhatItsIngredientsDoAtThePlayersLevels) {
    LevelDataApp app;
    app.Write(1, "upgrade_config", R"({"datas": [{"id": 1, "configName": "bun", "level": 1, "foodPrice": 3},
        {"id": 1, "configName": "bun", "level": 2, "foodPrice": 5}, {"id": 2, "configName": "patty", "level": 1,
        "foodPrice": 8}]})");
    app.Write(1, "GameplayConfigs", R"({"serveItemIngredients": [{"serveItemName": "burger", "toppingsNumber": 2,
        "upgradeNames": [{"upgradeName": "bun"}, {"upgradeName": "patty"}]}, {"serveItemName": "water"}]})");
    DataManager::GetDataModel().Restaurant(1).dataUpgrade.Change(1, [](ModelUpgradeData& bun) { bun.lvl = 2; });

    RestaurantUpgradeManager::UpdateCoinOfServeItemList();
    // The bun's saved level 2 gives 5 and the patty's first level gives 8, so 13.
    EXPECT_EQ(RestaurantUpgradeManager::CoinOfServeItem("burger").coins, 13);
    EXPECT_EQ(RestaurantUpgradeManager::CoinOfServeItem("burger").toppingsNumber, 2);
    EXPECT_EQ(RestaurantUpgradeManager::CoinOfServeItem("water").coins, 0);

    Gameplay::ConfigsManager::Instance().Reset(-1);
    app.Write(1, "GameplayConfigs",
              R"({"serveItemIngredients": [{"serveItemName": "tea", "upgradeNames": [{"upgradeName": "leaves"}]}]})");
    // No upgrade row is named leaves, so the build fails rather than leaving the ingredient out.
    EXPECT_THROW(RestaurantUpgradeManager::UpdateCoinOfServeItemList(), Error);
}

TEST(SpineTimescales, FoodTakesAsLongAsTheTablesSay) {
    const std::vector<ItemAnimation> grill{
        {"cook", 2, FOOD_TIMER_TYPE::COOKING}, {"cooked", 3, FOOD_TIMER_TYPE::COOKED}, {"idle", 5}};
    const auto levels = TimescalesByLevel("grill", grill, {{10, 6}, {8, 6}}, 0);
    ASSERT_EQ(levels.size(), 2u);
    EXPECT_EQ(levels[1].level, 1);
    const auto speeds = [](const SpineTimescaleByLevel& row) {
        return std::vector{row.timeScales[0].timescale, row.timeScales[1].timescale, row.timeScales[2].timescale};
    };
    // Animation length divided by table time: 2 / 10 = 0.2 and 3 / 6 = 0.5. The idle animation has
    // no timer and keeps 1.
    EXPECT_EQ(speeds(levels[0]), (std::vector{0.2f, 0.5f, 1.0f}));
    EXPECT_EQ(speeds(levels[1]), (std::vector{0.25f, 0.5f, 1.0f}));
    EXPECT_THROW(TimescalesByLevel("grill", grill, {{0, 6}}, 0), Error);
}
