/*
 * Checks when features and boosters count as unlocked, from levels won and restaurants opened in a
 * simulated save. The tests change the state of two restaurants step by step and ask GameUtils
 * after each change.
 */
#include "framework/rules/Unlocks.h"

#include "framework/rules/RulesTest.h"

struct UnlocksTest : RulesTest {};

TEST_F(UnlocksTest, AFeatureComesOnceTheLevelBeforeItIsWon) {
    // A NumLevel of 5 is still locked with three levels set and opens with four, so the level
    // itself need not be won.
    const LevelConfigure early{.NumLevel = 1}, later{.NumLevel = 5}, withRestaurant{.RestID = 2, .NumLevel = 0};
    EXPECT_FALSE(GameUtils::IsFeatureUnlocked(early));
    first.SetLevels(1);
    EXPECT_TRUE(GameUtils::IsFeatureUnlocked(early));
    first.SetLevels(3);
    EXPECT_FALSE(GameUtils::IsFeatureUnlocked(later));
    first.SetLevels(4);
    EXPECT_TRUE(GameUtils::IsFeatureUnlocked(later));
    EXPECT_FALSE(GameUtils::IsFeatureUnlocked(withRestaurant));
    second.SetUnlockState(1);
    EXPECT_TRUE(GameUtils::IsFeatureUnlocked(withRestaurant));
}

TEST_F(UnlocksTest, ABoosterComesWithItsLevelOrALaterRestaurant) {
    const auto unlocked = [] { return GameUtils::IsBoostUnlocked(BOOST_TYPE::LOLLIPOP); };
    EXPECT_FALSE(unlocked());
    // With no booster table loaded, the defaults answer: a level of 0 here, yet the booster stays
    // locked.
    EXPECT_EQ(GameUtils::GetBoosterUnlockLevel(BOOST_TYPE::LOLLIPOP), (LevelConfigure{1, 0, 1}));
    EXPECT_EQ(GameUtils::GetBoosterItemCfg(BOOST_TYPE::LOLLIPOP)->costX1, 90);  // the table isn't there yet

    BoosterItemCfg row;
    row.type = BOOST_TYPE::LOLLIPOP;
    row.unlockRes = 1;
    row.unlockLvl = 6;
    config.tableBooster.datas = {row};
    EXPECT_FALSE(GameUtils::GetBoosterItemCfg(BOOST_TYPE::TEFLON));
    first.SetLevels(4);
    EXPECT_FALSE(unlocked());
    second.SetUnlockState(1);
    EXPECT_TRUE(unlocked());
    // Locking the second restaurant again leaves the level count as the sole reason for the next
    // success.
    second.SetUnlockState(0);
    first.SetLevels(5);
    EXPECT_TRUE(unlocked());
    EXPECT_EQ(GameUtils::GetBoosterUnlockLevel(BOOST_TYPE::LOLLIPOP), (LevelConfigure{1, 6, 1}));
}
