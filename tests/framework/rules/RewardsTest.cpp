/*
 * Checks how rewards enter the save, which picture stands for them and how one is drawn by weight.
 * Ordinary saving adds to what the player has, while the forced way replaces it. Amounts end up in
 * the currency store, in a restaurant or in the time of unlimited lives, depending on the kind.
 * The tests compare the state before and after, with caps included.
 */
#include "framework/rules/Rewards.h"

#include "framework/rules/HeartController.h"
#include "framework/rules/RulesTest.h"

struct RewardsTest : RulesTest {};

TEST_F(RewardsTest, OnlyWhatThereIsSomethingOfIsGranted) {
    save.currency.SetGems(10);
    first.SetCoins(50);
    // The last two items, a decoration and a number outside the named kinds, must not disturb the
    // coins and gems beside them.
    const auto all = [](int coins, int gems) {
        return GameRewards{{{.type = REWARD_TYPE::COIN, .quantity = coins, .resId = 1},
                            {.type = REWARD_TYPE::GEM, .quantity = gems},
                            {.type = REWARD_TYPE::DECORATE, .quantity = 3},
                            {.type = REWARD_TYPE(99), .quantity = 3}}};
    };
    GameUtils::SaveGameRewards(all(0, -5), true);
    EXPECT_EQ(first.Coins(), 50);
    EXPECT_EQ(save.currency.Gems(), 10);
    GameUtils::SaveGameRewards(all(0, 5), true);
    EXPECT_EQ(first.Coins(), 50);
    EXPECT_EQ(save.currency.Gems(), 15);
    // Forced saving sets the amount, so zero coins empty the purse of 50. A negative amount is
    // still passed over, and the gems stay at 15.
    GameUtils::SaveForceGameRewards(all(0, -5));
    EXPECT_EQ(first.Coins(), 0);
    EXPECT_EQ(save.currency.Gems(), 15);
}

TEST_F(RewardsTest, EachKindGoesToItsPlace) {
    config.tableStore.heartCfg.limitInfinity = 3600;
    save.currency.SetHeart(4);
    save.currency.SetBooster(BOOST_TYPE::TEFLON, 1);
    // One booster and two more make 3. Four lives and three more stop at 5, and 3000 + 1800
    // seconds stop at the cap of 3600.
    GameUtils::SaveGameRewards({{{.type = REWARD_TYPE::TELFON, .quantity = 2},
                                 {.type = REWARD_TYPE::HEART_ONE, .quantity = 3},
                                 {.type = REWARD_TYPE::HEART, .quantity = 3000},
                                 {.type = REWARD_TYPE::HEART, .quantity = 1800}}},
                               false);
    EXPECT_EQ(save.currency.GetBooster(BOOST_TYPE::TEFLON), 3);
    EXPECT_EQ(save.currency.Heart(), 5);
    EXPECT_EQ(HeartController::GetTotalTimeRemainInfinity(), 3600);
    GameUtils::SaveForceGameRewards({{{.type = REWARD_TYPE::HEART, .quantity = 600}}});
    // The forced time replaces the 3600 that were running; added to them it would have stayed at
    // the cap.
    EXPECT_EQ(HeartController::GetTotalTimeRemainInfinity(), 600);
}

TEST_F(RewardsTest, CoinsBelongToARestaurant) {
    // Opening the second restaurant makes it the newest while the first remains the current one,
    // so the two placeholders lead to different purses and pictures.
    second.SetUnlockState(1);
    const auto coins = [](int restaurant) {
        return GameRewardItem{.type = REWARD_TYPE::COIN, .quantity = 5, .resId = restaurant};
    };
    GameUtils::SaveGameRewardItem(coins(GameRewardItem::NewestRestaurant), false);
    EXPECT_EQ(second.Coins(), 5);
    EXPECT_EQ(GameUtils::GetGameRewardItemSpriteName(coins(GameRewardItem::NewestRestaurant)), "coin2");
    GameUtils::SaveGameRewardItem(coins(GameRewardItem::CurrentRestaurant), false);
    EXPECT_EQ(first.Coins(), 5);
    EXPECT_EQ(GameUtils::GetGameRewardItemSpriteName(coins(GameRewardItem::CurrentRestaurant)), "coin1");
}

TEST_F(RewardsTest, PicturesOfRewardsAndBoosters) {
    EXPECT_EQ(GameUtils::GetGameRewardItemSpriteName({.type = REWARD_TYPE::KEY}), "key");
    EXPECT_EQ(GameUtils::GetGameRewardItemSpriteName({.type = REWARD_TYPE::DECORATE}), "");
    EXPECT_EQ(GameUtils::GetBoostImg(BOOST_TYPE::HAPPY_HOUR), "happy_hour_booster");
    EXPECT_EQ(GameUtils::GetBoostImg(BOOST_TYPE::NMT), "");
    // The count at the end of the list is no booster and gives an empty name, not a read past the
    // end.
    EXPECT_EQ(GameUtils::GetBoostImg(BOOST_TYPE::BOOST_TYPE_COUNT), "");
}

TEST_F(RewardsTest, ADrawFollowsTheWeights) {
    // The weights are percentages and need not reach 100: 20 and 50 leave 30 in 100 draws with
    // nothing.
    const GameRewards rewards{{{.quantity = 1, .weight = 20}, {.quantity = 2, .weight = 50}}};
    std::map<int, int> drawn;
    for (int i = 0; i < 10000; ++i) {
        const GameRewards one = GameUtils::RandomByWeight(rewards);
        // An empty result is counted under 0, a quantity that neither reward has.
        ++drawn[one.config.empty() ? 0 : one.config[0].quantity];
    }
    // The spread of such a count is about 50 at most, so a margin of 200 is four times that and
    // chance will hardly break the test.
    EXPECT_NEAR(drawn[0], 3000, 200);
    EXPECT_NEAR(drawn[1], 2000, 200);
    EXPECT_NEAR(drawn[2], 5000, 200);
}

TEST_F(RewardsTest, TheKeysOfAPresentAreStarsToo) {
    // The total is set by hand, so the result 3 + 2 = 5 shows that keys are added to it and it is
    // not counted anew.
    save.currency.SetTotalStars(3);
    GameUtils::AddForceResData({.resId = 1, .key = 2});
    EXPECT_EQ(first.TotalKeys(), 2);
    EXPECT_EQ(save.currency.TotalStars(), 5);
}
