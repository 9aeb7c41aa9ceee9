/*
 * Checks how records from outside overwrite a restaurant's progress, money and offers. Each test
 * fills the second restaurant, applies a record and reads the save back.
 */
#include "social/mail/ForcedData.h"

#include "framework/rules/RulesTest.h"

struct ForcedDataTest : RulesTest {};

TEST_F(ForcedDataTest, ARestoredAccountHasTheLevelsThatItIsGiven) {
    // In the first case level 3 keeps its 3 stages although 2 are given, and levels 4 and 5 are
    // wiped: 3 + 2 + 3 = 8 stars. In the second, levels 5 and 6 are added with one stage each: 12
    // + 2 = 14.
    const struct {
        std::vector<int> before;
        int level, stage;
        std::vector<int> after;
        int levels, stars;
    } cases[] = {
        {{3, 2, 3, 1, 2}, 3, 2, {3, 2, 3, 0, 0}, 3, 8},
        {{3, 3, 3, 3}, 6, 1, {3, 3, 3, 3, 1, 1}, 6, 14},
        {{3, 2, 1}, 3, 2, {2, 2, 2}, 3, 6},
    };
    for (const auto& [before, level, stage, after, levels, stars] : cases) {
        SetStages(second, before);
        GameUtils::SaveForceData({}, {{.id = 2, .level = level, .lvl_stage = stage, .coin = 70, .unlock_state = 1}});
        EXPECT_EQ(Stages(second, static_cast<int>(after.size())), after);
        EXPECT_EQ(second.Levels(), levels);
        EXPECT_EQ(second.Stars(), stars);
        EXPECT_EQ(second.Coins(), 70);
        EXPECT_EQ(save.currency.TotalStars(), stars);
    }
}

TEST_F(ForcedDataTest, ARestaurantTakenAwayForgetsItsOffers) {
    SetStages(second, {3, 3});
    second.SetCoins(90);
    save.starterPack.SetInt("buy_st_res2", 1);
    // An unlock state of 0 outweighs the level and coins in the same record.
    GameUtils::SaveForceResData({.id = 2, .level = 9, .coin = 5, .unlock_state = 0});
    EXPECT_EQ(second.UnlockState(), 0);
    EXPECT_EQ(second.Levels(), 0);
    EXPECT_EQ(second.Coins(), 0);
    EXPECT_FALSE(save.starterPack.HasKey("buy_st_res2"));
}

TEST_F(ForcedDataTest, WhatARecordDoesNotTellStays) {
    SetStages(second, {3, 3});
    second.SetCoins(90);
    // Without an unlock state the level and coins are not applied; the next record has one but
    // names neither, so they stay again.
    GameUtils::SaveForceResData({.id = 2, .level = 1, .coin = 5});
    GameUtils::SaveForceResData({.id = 2, .key = 4, .unlock_state = 1});
    EXPECT_EQ(second.Levels(), 2);
    EXPECT_EQ(second.Coins(), 90);
    EXPECT_EQ(second.TotalKeys(), 4);
}
