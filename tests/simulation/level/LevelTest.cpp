/*
 * Plays whole levels in simulated time and checks coins, goals, popups, boosters and results. A
 * test usually starts a level with Play, feeds it dishes with Serve and lets seconds pass with
 * app.Run, because tips, combos, clocks and popups need time to take effect. It then reads the
 * outcome from the level state, the open popups and the player's currency. Some tests set the
 * state or call the level's handlers directly to reach a situation without playing up to it.
 */
#include "simulation/level/LevelTest.h"

#include "data/config/GameConfigManager.h"
#include "engine/time/Clock.h"

TEST_F(LevelTest, ContentCustomersTipAndLike) {
    Play({.isFinish = coinLevel, .winScore = 1000});
    struct {
        CUSTOMER_STATE mood;
        int tip, likes;
    } const orders[]{{CUSTOMER_STATE::IDLE, 3, 1},
                     {CUSTOMER_STATE::SAD, 2, 0},
                     {CUSTOMER_STATE::ANGRY, 1, 0},
                     {CUSTOMER_STATE::WALK, 0, 0}};
    for (const auto& order : orders) {
        // The state adds up over all four customers, so each one is measured against a copy taken
        // just before the dish is served.
        const LevelState before = state;
        Serve(order.mood, false);
        // The 10 coins of a dish come at once but the tip arrives later, so the difference is read
        // after a wait.
        app.Run(1.5);
        EXPECT_EQ(state.Coin - before.Coin, 10 + order.tip);
        EXPECT_EQ(state.CoinByTips - before.CoinByTips, order.tip);
        EXPECT_EQ(state.LikeNumber - before.LikeNumber, order.likes);
    }
    EXPECT_EQ(state.ServedCusNumber, 4);
    EXPECT_EQ(state.ToppingsServedNumber, 4);
}

TEST_F(LevelTest, CombosPayWhenTheyEnd) {
    // The payout doesn't grow evenly: a seventh dish adds nothing to the 20 coins of six, while an
    // eighth brings 25.
    for (const auto& [dishes, coins] : {std::pair{2, 0}, {3, 5}, {4, 10}, {5, 15}, {6, 20}, {7, 20}, {8, 25}}) {
        Play({.isFinish = coinLevel, .winScore = 1000});
        for (int i = 0; i < dishes; ++i) {
            Serve();
            // One second between dishes keeps the combo alive. The four seconds after the last
            // dish let it run out, and its coins are paid then.
            app.Run(1);
        }
        Serve(CUSTOMER_STATE::CUSTOMER_STATE_COUNT, false);  // by a booster: no part of it
        app.Run(4);
        EXPECT_EQ(state.CoinByCombo, coins) << dishes;
        // The booster's dish still earns its own 10 coins: eight dishes give 9 * 10 + 25 = 115.
        EXPECT_EQ(state.Coin, (dishes + 1) * 10 + coins) << dishes;
        level.PauseAllMotions(true, false);
    }
}

TEST_F(LevelTest, EachGoalHasItsCounterAndItsCoinsInTheEnd) {
    struct {
        int code;
        int LevelState::*counter;
        int coins;
    } const goals[]{{coinLevel, &LevelState::Coin, 20},
                    {dishLevel, &LevelState::ServedFoodNumber, 112},
                    {likeLevel, &LevelState::LikeNumber, 112},
                    {rushLevel, &LevelState::ServedCusNumber, 300}};
    for (const auto& goal : goals) {
        Play({.isFinish = goal.code, .winScore = 20, .convertCoinRatio = 5});
        state.Coin = goal.counter == &LevelState::Coin ? 0 : 100;
        // Dish and like levels add these combo coins at the end, 100 + 12 = 112. The rush level
        // instead pays 10 for each of its 20 customers, 100 + 200 = 300, and the coin level stays
        // at its 20.
        state.CoinByCombo = 12;
        // Setting the counter directly bypasses serving, so convertCoinRatio has no effect on the
        // sums here. One below winScore isn't a win; reaching it exactly is.
        state.*goal.counter = 19;
        EXPECT_FALSE(level.CurrentIsWin()) << goal.code;
        state.*goal.counter = 20;
        EXPECT_TRUE(level.CurrentIsWin()) << goal.code;
        level.OnLevelCompleted(true);
        EXPECT_EQ(state.Coin, goal.coins) << goal.code;
    }
}

TEST_F(LevelTest, TheMoneyMakerDoublesTheCoinsForDishesAndLikesInEachLevel) {
    struct {
        int code, each, perGuest;
    } const goals[]{{coinLevel, 10, 0}, {timeCoinLevel, 10, 0}, {noBurntCoinLevel, 10, 0},
                    {dishLevel, 7, 0},  {likeLevel, 7, 0},      {rushLevel, 10, 10}};
    for (const auto& goal : goals) {
        for (const int times : {1, 2}) {
            // The booster is chosen before Play and must carry over into the level that Play
            // starts.
            if (times == 2) level.SetBoostFromMap(BOOST_TYPE::MONEY_MAKER);
            const int before = DataManager::GetDataModel().Restaurant(1).Coins();
            Play({.isFinish = goal.code, .timeLevel = 60, .winScore = 2, .convertCoinRatio = 7});
            for (int i = 0; i < 2; ++i) {
                Serve(CUSTOMER_STATE::IDLE);
                app.Run(4);
            }
            const bool tipsCount = goal.code != dishLevel && goal.code != likeLevel;
            // In dish and like levels a serving is worth convertCoinRatio, 7, and tips are left
            // out. The booster doubles the serving but not the rush level's coins per guest: 2 *
            // (10 * 2 + 10) = 60, plus tips.
            const int expected = 2 * (goal.each * times + goal.perGuest) + (tipsCount ? state.CoinByTips : 0);
            level.OnLevelCompleted(true);
            EXPECT_EQ(state.Coin, expected) << goal.code << ", times " << times;
            EXPECT_EQ(DataManager::GetDataModel().Restaurant(1).Coins(), before + expected) << goal.code;
        }
    }
}

TEST_F(LevelTest, APlayHasOneResult) {
    DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(1);
    const int coins = restaurant.Coins();
    Play({.isFinish = timeCoinLevel, .timeLevel = 30, .winScore = 10});
    Serve();
    // One dish meets the goal of 10, but a timed level is decided when its 30 seconds are over.
    app.Run(31);
    EXPECT_EQ(state.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::WON);
    EXPECT_TRUE(IsOpen(UIConstants::UIGameWin));
    EXPECT_EQ(restaurant.Coins(), coins + 10);

    // Once there is a result, neither pausing and resuming nor the later ways to end a level may
    // change it or pay the coins again.
    level.OnPressedEscape("pause");
    level.OnPressedEscape("resume");
    EXPECT_EQ(state.IsPausedOrStoppedAllMotions, BOOL_EXTRA::USELESS);
    app.Run(60);
    level.OnOutOfOrdersAndCustomers();
    level.OnBreak(true, false);
    EXPECT_EQ(state.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::WON);
    EXPECT_FALSE(IsOpen(UIConstants::UIGameLose));
    EXPECT_EQ(restaurant.Coins(), coins + 10);
}

TEST_F(LevelTest, ATipOnItsWayCountsWhenTheTimeIsUp) {
    Play({.isFinish = timeCoinLevel, .timeLevel = 5, .winScore = 13});
    app.Run(5.2);
    // The time ran out 0.2 seconds ago, but the level isn't judged at that instant. The dish
    // brings 10 coins at once, and the tip of 3 lands within the next half second to make the 13
    // needed.
    Serve(CUSTOMER_STATE::IDLE, false);
    EXPECT_EQ(state.Coin, 10);
    app.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIGameWin));
    EXPECT_EQ(state.Coin, 13);
}

TEST_F(LevelTest, MoreTimeCostsMoreEachTime) {
    // Enough for two purchases and not a third: 39 - 10 - 20 = 9, while the next price is 30.
    currency.SetGems(39);
    currency.SetBooster(BOOST_TYPE::NMT, 0);
    Play({.isFinish = timeCoinLevel, .timeLevel = 5, .winScore = 1000});
    app.Run(6);
    EXPECT_TRUE(IsOpen(UIConstants::UINeedMoreTime));
    EXPECT_TRUE(level.OnWarningPopupButtonPressed_Deal());
    EXPECT_EQ(currency.Gems(), 29);
    EXPECT_EQ(Clock(), "30");

    currency.SetBooster(BOOST_TYPE::NMT, 1);  // goes first, and doesn't raise the price
    EXPECT_TRUE(level.OnWarningPopupButtonPressed_Deal());
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::NMT), 0);
    app.Run(0.1);
    EXPECT_EQ(Clock(), "60");  // a clock that runs gets more
    EXPECT_TRUE(level.OnWarningPopupButtonPressed_Deal());
    EXPECT_EQ(currency.Gems(), 9);

    EXPECT_FALSE(level.OnWarningPopupButtonPressed_Deal());
    EXPECT_EQ(currency.Gems(), 9);
    // The booster counts as a continue taken, yet the price reflects just the two paid ones.
    // Prices are kept per kind of warning, so second chances are still at 4.
    EXPECT_EQ(level.Continues().Taken(MODE_GAMEPLAY::TIME), 3);
    EXPECT_EQ(level.Continues().Price(MODE_GAMEPLAY::TIME), 30);
    EXPECT_EQ(level.Continues().Price(MODE_GAMEPLAY::NO_BURNT), 4);
}

TEST_F(LevelTest, WithTooFewGemsTheOfferStays) {
    currency.SetGems(9);
    Play({.isFinish = timeCoinLevel, .timeLevel = 5, .winScore = 1000});
    app.Run(6.5);
    // The first price is 10, one gem more than the player has. A refused deal must leave the
    // popup, the gems, the clock and the price as they were.
    app.Tap("btnDeal");
    app.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UINeedMoreTime));
    EXPECT_EQ(currency.Gems(), 9);
    EXPECT_EQ(Clock(), "0");
    EXPECT_EQ(level.Continues().Price(MODE_GAMEPLAY::TIME), 10);
}

TEST_F(LevelTest, WhoHasPaidForASecondChanceWinsAtTheNextMistake) {
    currency.SetGems(50);
    Play({.isFinish = noBurntCoinLevel, .winScore = 10});
    // This dish already meets the goal, yet the first mistake still brings up the offer. After a
    // paid chance the next mistake ends the level as a win instead of asking again.
    Serve();
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::NO_BURNT});
    app.Run(0.7);
    EXPECT_TRUE(IsOpen(UIConstants::UINeedSecondChance));
    app.Tap("btnDeal");
    app.Run(0.5);
    EXPECT_EQ(state.IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::NO_BURNT});
    EXPECT_EQ(state.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::WON);
}

TEST_F(LevelTest, WhatSpoilsTogetherCostsOneChance) {
    currency.SetGems(100);
    Play({.isFinish = noBurntCoinLevel, .winScore = 100});
    const auto spoil = [this] { level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::NO_BURNT}); };
    const auto isAsked = [] { return IsOpen(UIConstants::UINeedSecondChance); };
    spoil();
    spoil();  // in the same moment
    app.Run(0.7);
    app.Tap("btnDeal");
    app.Run(1);
    EXPECT_FALSE(isAsked());
    // Three seconds after the deal a mistake is still forgiven, and a second later it is not.
    app.Run(2);
    spoil();
    EXPECT_FALSE(isAsked());
    app.Run(1);
    spoil();
    EXPECT_TRUE(isAsked());
    // One chance at 4 gems has been paid for the first two mistakes together, and the offer now
    // open hasn't been charged.
    EXPECT_EQ(currency.Gems(), 96);
}

TEST_F(LevelTest, WhoDeclinesHasLostForThatReason) {
    struct {
        int code;
        MODE_GAMEPLAY warning;
        PREVIOUS_GAMEPLAY_STATE result;
    } const cases[]{{likeLevel, MODE_GAMEPLAY::TIME, PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_LIKE},
                    {coinLevel, MODE_GAMEPLAY::TIME, PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_COINS},
                    {rushLevel, MODE_GAMEPLAY::RUSH_HOUR, PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_CUS},
                    {likeLevel, MODE_GAMEPLAY::NO_TRASH, PREVIOUS_GAMEPLAY_STATE::TRASHED}};
    for (const auto& each : cases) {
        Play({.isFinish = each.code, .winScore = 10});
        // Set by hand so that declining can be checked without opening the popup. With a time
        // warning the result depends on the level's goal, but trashing food gives TRASHED even in
        // a like level.
        level.CurrentWarningPopupType = each.warning;
        level.OnWarningPopupButtonPressed_Close();
        EXPECT_EQ(state.PreviousGameplayState, each.result);
    }
}

TEST_F(LevelTest, OnePopupAtATime) {
    Play({.isFinish = noBurntCoinLevel, .winScore = 100});
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::PAUSE, true});
    app.Run(0.5);
    EXPECT_EQ(OpenPopup(), GAMEPLAY_POPUP_TYPE::PAUSE);
    // A warning takes the place of an open pause popup, and motion stays stopped across the
    // change.
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::NO_BURNT});
    app.Run(1);
    EXPECT_TRUE(IsOpen(UIConstants::UINeedSecondChance));
    EXPECT_FALSE(IsOpen(UIConstants::UIPauseGame));
    EXPECT_EQ(state.IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);

    // None of these three may cover the open warning. Once the deal closes it, the booster offer
    // is the one that appears, still with its own booster type.
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::LOST_HEART});
    level.OnActivePopup(
        {.type = GAMEPLAY_POPUP_TYPE::BUY_BOOSTER_IN_PLAY, .pauseAllMotions = true, .boost = BOOST_TYPE::LOLLIPOP});
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::PAUSE, true});
    currency.SetGems(50);
    app.Tap("btnDeal");
    app.Run(1);
    EXPECT_TRUE(IsOpen(UIConstants::UIBuyBoosterGameplay));
    EXPECT_EQ(level.CurrentBuyBoosterPopupType, BOOST_TYPE::LOLLIPOP);
}

TEST_F(LevelTest, AHappyHourHoldsTheClock) {
    Play({.isFinish = timeCoinLevel, .timeLevel = 50, .winScore = 1000});
    app.Run(10.2);
    // The clock rounds up: 39.8 seconds left show as 40.
    EXPECT_EQ(Clock(), "40");
    currency.SetBooster(BOOST_TYPE::HAPPY_HOUR, 1);
    level.OnActiveBoosts(BOOST_TYPE::HAPPY_HOUR);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::HAPPY_HOUR), 0);
    app.Run(5);
    // Paused time doesn't use up the happy hour. It is still on after 5 + 4 seconds of play,
    // although 14 have passed, and is over after 11.
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::PAUSE, true});
    app.Run(5);
    app.Tap("btnResume");
    app.Run(4);
    EXPECT_TRUE(level.IsUsingBoost_HappyHour());
    EXPECT_EQ(Clock(), "40");
    app.Run(2);
    EXPECT_FALSE(level.IsUsingBoost_HappyHour());
    app.Run(5);
    // The hold ends somewhere in the two seconds before this run, so the clock is checked with a
    // tolerance of one.
    EXPECT_NEAR(std::stoi(Clock()), 35, 1);
}

TEST_F(LevelTest, TheEndlessRunGoesOnWithoutAPause) {
    app.Write(
        1, "DataFileEndless",
        R"({"rows": [{"gameplay": {"TimeInitCus": 1, "Goal": 100}}, {"gameplay": {"TimeInitCus": 1, "Goal": 200}}]})");
    state.CurrentLevel = 1;
    Play({}, 0);
    // Two dishes lift 83 to 103, past the first goal of 100. The run moves to level 2 in the same
    // moment and keeps its coins, its booster and its motion.
    state.Coin = 83;
    state.IsUsingBoost_Teflon = true;
    Serve();
    Serve();
    EXPECT_EQ(state.CurrentLevel, 2);
    EXPECT_EQ(state.Coin, 103);
    EXPECT_TRUE(state.IsUsingBoost_Teflon);
    EXPECT_EQ(state.IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);
    // This is the third dish of a combo begun before the level changed. Had the change reset the
    // combo, no coins would be paid.
    Serve();
    app.Run(3.5);
    EXPECT_EQ(state.CoinByCombo, 5) << "the combo has gone on";
    level.OnOrderTimeOver("anna");
    EXPECT_EQ(state.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::CUS_LEAVED);
    EXPECT_TRUE(IsOpen(UIConstants::UIGameLoseEndless));
}

TEST_F(LevelTest, ARetryNeedsALifeAndBeginsAnew) {
    currency.SetHeart(1);
    Play({.isFinish = noBurntCoinLevel, .winScore = 100});
    Serve();
    state.IsUsingBoost_Teflon = true;
    // Quitting costs the single life, so the retry that follows can't start and offers hearts
    // instead.
    level.OnBreak(true, false);
    EXPECT_EQ(state.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::QUIT_GAMEPLAY);
    EXPECT_EQ(currency.Heart(), 0);
    level.OnLevelCompletedButtonPressed_Retry();
    EXPECT_TRUE(IsOpen(UIConstants::UIBuyHeart));
    EXPECT_FALSE(state.LevelStarted);

    // Moving the clock on by one restore period gives a life back, which is enough for the second
    // retry.
    Clock::SetUtcNow(Clock::UtcNow() + GameConfigManager::Instance()->tableStore.heartCfg.durationRestore);
    level.OnLevelCompletedButtonPressed_Retry();
    EXPECT_TRUE(state.LevelStarted);
    EXPECT_EQ(state.Coin, 0);
    EXPECT_FALSE(state.IsUsingBoost_Teflon);
    // COUNT stands for no result yet, so the new attempt doesn't inherit QUIT_GAMEPLAY.
    EXPECT_EQ(state.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::COUNT);
}

TEST_F(LevelTest, AnotherSaveEndsTheLevel) {
    app.Write(1, "DataFileEndless", R"({"rows": [{"gameplay": {"TimeInitCus": 1, "Goal": 100}}]})");
    Play({}, 0);
    level.OnShowSyncPopup();
    EXPECT_EQ(state.IsPausedOrStoppedAllMotions, BOOL_EXTRA::TRUE);
    // True resumes the level where the popup stopped it, while false ends it for good: a later
    // start call has no effect and the map follows.
    level.OnSync(true);
    EXPECT_EQ(state.IsPausedOrStoppedAllMotions, BOOL_EXTRA::FALSE);

    level.OnSync(false);
    level.OnStartGameplay();
    EXPECT_FALSE(state.LevelStarted);
    EXPECT_FALSE(state.IsEndless);
    // The endless flag is cleared, but the mode last played is still remembered.
    EXPECT_EQ(state.LastPlayModeIsEndless, BOOL_EXTRA::TRUE);
    app.Run(5);
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
}

TEST_F(LevelTest, AnotherSaveLeavesNoResultOverTheMap) {
    Play({.isFinish = coinLevel, .winScore = 100});
    level.OnBreak(true, false);
    EXPECT_TRUE(IsOpen(UIConstants::UIGameLose));
    // Ending the level this way must also close a result popup that is already open, or it would
    // stay over the map.
    level.OnSync(false);
    EXPECT_FALSE(IsOpen(UIConstants::UIGameLose));
}
