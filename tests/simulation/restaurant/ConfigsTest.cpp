/*
 * Checks the values a level takes from the gameplay configs, and the helpers for version texts,
 * level order and item lists. The config tests write a small WholeConfigs file, set the shared
 * levelState or the screen size and then ask ConfigsManager. Its answers follow that state, so the
 * same question can get another answer later in one test.
 */
#include "simulation/restaurant/ConfigsManager.h"

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "engine/draw/Screen.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "simulation/restaurant/ResourceFilesData.h"
#include "support/GameplayFiles.h"

using Gameplay::ConfigsManager;

TEST(GameplayConfigs, PricesAndCombosRepeatTheirLastValue) {
    LevelDataApp app;
    app.Write(0, "WholeConfigs", R"({"_GemsToContinueWhenNMT": [9, 19], "_RewardCombos": [5, 10],
        "_CustomerMoveTime": [{"value_1": 2, "value_2": 1.5}], "_DefaultCustomerMoveTime": 1.4})");
    const ConfigsManager& configs = ConfigsManager::Instance();
    LevelState& level = *levelState;
    EXPECT_EQ(configs.GemsToContinueWhenNMT(5), 0);  // the first stage of the first restaurant is free
    level.CurrentClass = 2;
    // The number of earlier purchases picks the price from [9, 19]; past the end the last one
    // stays, so the eighth costs 19 too.
    for (const auto& [times, price] : {std::pair{0, 9}, {1, 19}, {7, 19}})
        EXPECT_EQ(configs.GemsToContinueWhenNMT(times), price);
    // A combo starts with the second dish: 2 served give the first reward of 5, 3 give 10, and 9
    // still give 10.
    for (const auto& [served, coins] : {std::pair{0, 0}, {1, 0}, {2, 5}, {3, 10}, {9, 10}})
        EXPECT_EQ(configs.GetRewardCombo(served), coins);
    // The only entry of _CustomerMoveTime is for restaurant 2, so until that is the current one
    // the default of 1.4 holds.
    EXPECT_EQ(configs.CustomerMoveTime(), 1.4f);
    level.CurrentRestaurant = 2;
    EXPECT_EQ(configs.CustomerMoveTime(), 1.5f);
    EXPECT_TRUE(configs.IsGamePlayMode(MODE_GAMEPLAY::LIKE, 44));
    EXPECT_FALSE(configs.IsGamePlayMode(MODE_GAMEPLAY::LIKE, 45));
}

TEST(GameplayConfigs, WhoIsFurtherOnNeedsNoEarlierTutorial) {
    LevelDataApp app;
    // Level 6 is won below, which meets the first two entries but not the third, as that asks for
    // level 9.
    app.Write(0, "WholeConfigs", R"({"preventTuts": [{"rest": 1, "levelNeedToWin": 6, "levelToPrevent": 4},
        {"rest": 1, "levelNeedToWin": 6, "levelToPrevent": 5}, {"rest": 1, "levelNeedToWin": 9, "levelToPrevent": 3}]})");
    DataManager::Instance()->SetLevelStage(1, 6, 1);
    // Has to be set before SetPreventTut, which leaves out the tutorial of the level being played.
    levelState->CurrentLevel = 5;
    ConfigsManager::Instance().SetPreventTut();
    EXPECT_TRUE(APIManager::IsFinishedTutorial(1, 4, 1));
    EXPECT_FALSE(APIManager::IsFinishedTutorial(1, 5, 1));  // it is being played
    EXPECT_FALSE(APIManager::IsFinishedTutorial(1, 3, 1));
}

TEST(GameplayConfigs, TheRestaurantFitsTheShapeOfTheScreen) {
    LevelDataApp app;
    app.Write(0, "WholeConfigs", R"({"_DefaultSpecificScreenScaleData":
        [{"smallerThanRadio": 1.5}, {"smallerThanRadio": 1.8}, {"smallerThanRadio": 2.5}]})");
    const auto step = [] { return ConfigsManager::Instance().CurrentSpecificScreenScaleData(); };
    // The longer side counts over the shorter: 1920 / 1080 is about 1.78 either way up, and 1.8 is
    // the first limit above it.
    for (const auto& [width, height] : {std::pair{1920, 1080}, {1080, 1920}}) {
        Screen::SetSize(width, height);
        EXPECT_EQ(step()->smallerThanRadio, 1.8f);
    }
    // 2500 / 1000 is exactly 2.5, which is not below the last limit, so no step fits.
    Screen::SetSize(2500, 1000);
    EXPECT_FALSE(step());
}

TEST(GameplayContent, VersionsAreStampedWithTheirDay) {
    LevelDataApp app;
    // The number after the v goes up by one and the day is replaced. Without a number to go on
    // from, it starts at 0.
    EXPECT_EQ(MorvikUtilities::CreateVersionText("5/3/2024v9"), "7/3/2024v10");
    EXPECT_EQ(MorvikUtilities::CreateVersionText(""), "7/3/2024v0");
    EXPECT_EQ(MorvikUtilities::CreateVersionText("5/3/2024"), "7/3/2024v0");
    EXPECT_EQ(app.TakeErrors().size(), 1u);
}

TEST(GameplayContent, TheStageCountsBeforeTheLevel) {
    LevelDataApp app;
    levelState->CurrentLevel = 2;
    levelState->CurrentClass = 2;
    // Level 10 of stage 1 comes before level 2 of stage 2, although 10 is the greater number.
    EXPECT_TRUE(MorvikUtilities::IsLowerOrEqualsCurrentLevel(10, 1));
    EXPECT_FALSE(MorvikUtilities::IsLowerOrEqualsCurrentLevel(3, 2));
    EXPECT_TRUE(MorvikUtilities::IsBiggerOrEqualsCurrentLevel(1, 3));
    EXPECT_TRUE(MorvikUtilities::IsCurrentEqualsLevel(2, 2));
}

TEST(GameplayContent, AVersionListHasOnlySoundEntries) {
    LevelDataApp app;
    const auto load = [&](const std::string& items) {
        app.Write(3, "Restaurant", R"({"items":)" + items + "}");
        return MorvikUtilities::LoadVersionFileWithValidate(3, false);
    };
    EXPECT_EQ(load(R"([{"uniqueItemName": "grill", "atlasName": "atlas1"}])")->size(), 1u);
    // One bad entry spoils the whole list: an item with 0 upgrades, an atlas name that leaves the
    // folder, or an entry without a name.
    for (const char* bad : {R"([{"uniqueItemName": "grill"}, {"uniqueItemName": "bin", "upgradesNumber": 0}])",
                            R"([{"uniqueItemName": "grill", "atlasName": "../atlas1"}])", R"([{}])"})
        EXPECT_FALSE(load(bad)) << bad;
    // An empty list throws, unlike a bad entry, for which the result is merely empty.
    EXPECT_THROW(load("[]"), Error);
}
