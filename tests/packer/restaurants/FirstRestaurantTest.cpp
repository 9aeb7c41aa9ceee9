/*
 * Loads the first restaurant through the game's own managers, as an installed game would, and
 * checks that its files agree with each other. The fixture loads the local configs and sets the
 * shared level state to restaurant, level and class 1. The managers read that state when they deal
 * orders, so the tests steer them by changing it. Some expected numbers, such as prices and
 * counts, are those of the restaurant's present content and change with it.
 */
#include <gtest/gtest.h>

#include "data/config/GameConfigManager.h"
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "simulation/customers/CustomerItemData.h"
#include "simulation/kitchen/ItemComponents.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "simulation/restaurant/ResourceFilesData.h"
#include "simulation/restaurant/TimerPackData.h"
#include "support/GameApp.h"

using Gameplay::ConfigsManager;
using Gameplay::GameplayDataManager;

namespace {

/// The game as it is installed, in its first restaurant.
struct FirstRestaurant : testing::Test {
    GameApp app;
    FirstRestaurant() {
        // The manager is added only where none exists yet, so that there is one instance.
        if (!DataManager::Instance()) GameApp::Add<DataManager>();
        GameConfigManager::Instance()->LoadLocalCfg();
        LevelState& level = *levelState;
        level.CurrentRestaurant = level.CurrentLevel = level.CurrentClass = 1;
    }
};

}  // namespace

TEST_F(FirstRestaurant, TheKitchenIsRead) {
    const auto graphics = MorvikUtilities::LoadVersionFileWithValidate(1, false);
    ASSERT_TRUE(graphics);
    const auto file = GameplayFile::OfRestaurant(1, "Items", {});
    const auto items = file.Read<ItemsFile>().items;
    // The loop below uses one index for both lists, so different lengths have to stop the test
    // here.
    ASSERT_EQ(items.size(), graphics->size());
    std::map<std::string, RestaurantItemComponentsContainer> kitchen;
    for (std::size_t i = 0; i < items.size(); ++i) {
        // Rules and graphics are matched by their place in the lists, so the order has to agree as
        // well as the names.
        EXPECT_EQ(items[i].item, (*graphics)[i].uniqueItemName);
        kitchen[items[i].item].SetData(FromJson<ComponentData>(items[i].data), file.Path());
    }
    EXPECT_EQ(kitchen.at("patty").creationSpineStateData->creationStates.size(), 3u);
    EXPECT_EQ(kitchen.at("burger").interactToServeData->interactions.size(), 8u);

    // A clock needs one rectangle for each position of its item. A clock whose name is no item
    // makes at() throw.
    for (const TimerPackData& clock : GameplayFile::OfRestaurant(1, "Timer", {}).Read<TimerPackDataList>().list)
        EXPECT_EQ(std::ssize(clock.rects), kitchen.at(clock.name).restaurantItemData->GetTotalPositions());
    const auto guests = GameplayFile::OfRestaurant(1, "Customers", {}).Read<CustomerItemDataInRest>();
    // There are more kinds of guests than places for them, so even with all places taken by
    // different ones, one is left over.
    EXPECT_GT(std::ssize(guests.customerItemDataList_s), guests.validPositionCount);
}

TEST_F(FirstRestaurant, EveryStageCanDealItsOrders) {
    GameplayDataManager& levels = GameplayDataManager::Instance();
    LevelState& now = *levelState;
    // The loops count in the level state itself, because GenerateOrders takes no arguments and
    // reads it from there. This covers 3 classes of 20 levels, 60 stages in all.
    for (now.CurrentClass = 1; now.CurrentClass <= 3; ++now.CurrentClass)
        for (now.CurrentLevel = 1; now.CurrentLevel <= 20; ++now.CurrentLevel) {
            const auto orders = levels.GenerateOrders();
            // One order is dealt for each customer of the stage, no more and no fewer.
            EXPECT_EQ(std::ssize(orders), levels.GetCustomerNumber(1, now.CurrentLevel, now.CurrentClass));
            EXPECT_GT(levels.GetGameplayData(1, now.CurrentLevel, now.CurrentClass)->winScore, 0);
        }
    // Endless play has orders of its own, which are loaded for the restaurant before they are
    // dealt.
    now.IsEndless = true;
    EXPECT_TRUE(levels.CheckAndLoad(1));
    EXPECT_GE(levels.GenerateOrders_Endless().size(), 33u);
}

TEST_F(FirstRestaurant, UpgradesPriceTheDishes) {
    // Fills the list of prices that the next two checks look up, so it has to come first.
    RestaurantUpgradeManager::UpdateCoinOfServeItemList();
    EXPECT_EQ(RestaurantUpgradeManager::CoinOfServeItem("bun+beef").coins, 12);
    // A dish is named by its parts joined with "+". The cheese counts as a topping, while bun and
    // beef are the dish itself.
    EXPECT_EQ(RestaurantUpgradeManager::CoinOfServeItem("bun+beef+cheese").toppingsNumber, 1);
    // The patty has no upgrade of its own: it goes by that of the grill, whose name leads back to
    // the grill and not to the patty.
    EXPECT_EQ(ConfigsManager::Instance().GetUpgradeNameFromItemName("patty"), "grill");
    EXPECT_EQ(ConfigsManager::Instance().GetItemNameFromUpgradeName("grill"), "grill");
    EXPECT_EQ(GameConfigManager::Instance()->tableDecorate.GetDecorResDatasCfg(1).size(), 4u);
}
