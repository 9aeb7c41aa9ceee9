/*
 * Runs a level and checks how its popups stop it, let it go on, wait for each other and charge the
 * player. The helpers tap by name or by position and then let time pass, since openings, closings
 * and the delay before a button counts all take time. Results are read from the level state, the
 * currency data and the texts on screen. Many tests tap twice or in bursts, to show that haste
 * neither pays twice nor answers a question that has just appeared.
 */
#include "content/audio/AudioConstant.h"
#include "engine/time/Clock.h"
#include "framework/core/MonoManager.h"
#include "framework/ui/Notices.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/LevelTest.h"

/// The player has all boosters, and taps faster than popups close.
struct PopupsInPlay : LevelTest {
    PopupsInPlay() {
        // Twenty levels are beyond 9 and 11, where ALockSaysWhenTheBoosterComes finds boosters
        // still locked.
        DataManager::GetDataModel().Restaurant(1).SetLevels(20);
        Play({.isFinish = timeCoinLevel, .timeLevel = 50, .winScore = 1000});
    }
    // The 0.6 seconds let a popup open or close before the next check. Tests that need the moment
    // in between call app.Tap instead.
    void Tap(const char* name) {
        app.Tap(name);
        app.Run(0.6);
    }
    void TapTwice(const char* name) {
        // The position is taken before the first tap, because that tap may start closing the popup
        // the button is on. The factor 108 turns scene units into those of TapAt.
        const Vec2 at = app.Find(name)->Position() * 108;
        app.TapAt(at);
        app.TapAt(at);
        app.Run(0.3);
    }
    void TapBooster(int index) {
        app.Tap(app.Find("boosters")->Child(index));
        app.Run(0.6);
    }
    /// Somebody outside the level does.
    static void Ask() { UIUtils::NoInternetNotice(); }
    bool Runs() const { return state.IsPausedOrStoppedAllMotions == BOOL_EXTRA::FALSE; }
    std::string Text(const char* name) const { return app.Find(name)->Get<engine::Text>()->Get(); }
};

TEST_F(PopupsInPlay, ThePauseHoldsClockAndTipsUntilItCloses) {
    while (Clock() != "42") app.Step();
    Serve(CUSTOMER_STATE::IDLE, false);
    app.Run(0.5);
    app.Tap("pauseButton");
    app.Run(5);
    // If the clock ran on during these five seconds, it would show about 37.
    EXPECT_EQ(Clock(), "42");
    EXPECT_EQ(state.Coin, 10);
    TapTwice("btnClose");
    EXPECT_TRUE(Runs());
    // The level runs again after 0.3 seconds, but the tip of 3 needs some more time to arrive,
    // which shows that it was held and not paid during the pause.
    EXPECT_EQ(state.Coin, 10);
    app.Run(0.5);
    EXPECT_EQ(state.Coin, 13);
    EXPECT_EQ(Clock(), "41");
}

TEST_F(PopupsInPlay, APickCountsWhenTheLevelGoesOn) {
    currency.SetBooster(BOOST_TYPE::TEFLON, 2);
    Tap("pauseButton");
    TapBooster(1);
    Tap("btnBack");
    Tap("btnYes");  // stays after all
    EXPECT_TRUE(Runs());
    // The pick was made in a pause that ended by way of the leave question, so it is dropped and
    // no booster is used up.
    EXPECT_FALSE(state.IsUsingBoost_Teflon);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::TEFLON), 2);

    Tap("pauseButton");
    TapBooster(1);
    TapTwice("btnResume");
    EXPECT_TRUE(state.IsUsingBoost_Teflon);
    // Two taps on resume take one booster from the two.
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::TEFLON), 1);
}

TEST_F(PopupsInPlay, PicksWaitWhileThePlayerBuysAnotherBooster) {
    currency.SetBooster(BOOST_TYPE::TEFLON, 1);
    currency.SetBooster(BOOST_TYPE::FLASH_FRY, 0);
    currency.SetGems(100);
    Tap("pauseButton");
    TapBooster(1);
    // None of this booster is in stock, so the tap opens the shop over the pause, while the pick
    // made just before has to survive.
    TapBooster(2);
    app.Run(0.2);
    Tap("btnBuy");
    EXPECT_EQ(OpenPopup(), GAMEPLAY_POPUP_TYPE::PAUSE);
    EXPECT_FALSE(Runs());
    Tap("btnResume");
    EXPECT_TRUE(state.IsUsingBoost_Teflon);
    // The booster that was bought goes into stock and isn't picked by that, so all three are left
    // after resuming.
    EXPECT_FALSE(state.IsUsingBoost_FlashFry);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::FLASH_FRY), 3);
}

TEST_F(PopupsInPlay, WhatIsAskedForWhileOneClosesComesAfterIt) {
    currency.SetBooster(BOOST_TYPE::TEFLON, 2);
    currency.SetBooster(BOOST_TYPE::NMT, 1);
    Tap("pauseButton");
    TapBooster(1);
    app.Tap("btnResume");
    // Comes while the pause is still closing. The picked booster must be used up first, then the
    // warning opens, and the level doesn't run in between.
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::TIME});
    app.Run(1);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::TEFLON), 1);
    EXPECT_TRUE(IsOpen(UIConstants::UINeedMoreTime));
    EXPECT_FALSE(Runs());

    app.Tap("btnDeal");
    // The deal is paid with the one booster in stock and closes its popup. The notice that comes
    // meanwhile must keep the level stopped until it is answered.
    Ask();
    app.Run(0.6);
    EXPECT_FALSE(Runs());
    Tap("UIMsgBox/btnYes");
    EXPECT_TRUE(Runs());
}

TEST_F(PopupsInPlay, NothingSetsTheLevelGoingWhileTheGameAsksSomething) {
    Tap("pauseButton");
    app.Tap("btnResume");
    // The notice arrives while the pause closes, so the end of that closing must not start the
    // level.
    Ask();
    app.Run(0.6);
    EXPECT_FALSE(Runs());
    Tap("UIMsgBox/btnYes");
    EXPECT_TRUE(Runs());

    level.OnSetupLevel(true, false);
    Ask();
    // The same rule for a popup that goes without a tap: the notice is already open when the level
    // is told to start.
    level.OnStartGameplay();  // what has told the goal closes by itself
    app.Run(0.6);
    EXPECT_FALSE(Runs());
    Tap("UIMsgBox/btnYes");
    EXPECT_TRUE(Runs());
}

TEST_F(PopupsInPlay, VolumesAreSetByBarStepAndSwitch) {
    APIManager::SetSoundVolume(0.4f);
    APIManager::SetMusicVolume(0.95f);
    Tap("pauseButton");
    const auto isOff = [this] { return Scenes::FindObject("sound/mute/iconOff") != nullptr; };
    Tap("sound/mute");
    EXPECT_EQ(APIManager::SoundVolume(), 0);
    EXPECT_TRUE(isOff());
    Tap("sound/mute");
    // Switching on again gives full volume, not the 0.4 from before.
    EXPECT_EQ(APIManager::SoundVolume(), 1);
    EXPECT_FALSE(isOff());
    Tap("music/plus");
    // A step is 0.1, but from 0.95 it stops at 1. The step down then starts from 1 and gives 0.9.
    EXPECT_EQ(APIManager::MusicVolume(), 1);
    Tap("music/minus");
    EXPECT_FLOAT_EQ(APIManager::MusicVolume(), 0.9f);
    Tap("sound/slider");  // in its middle
    EXPECT_NEAR(APIManager::SoundVolume(), 0.5f, 0.01f);
}

TEST_F(PopupsInPlay, ALockSaysWhenTheBoosterComes) {
    DataManager::GetDataModel().Restaurant(1).SetLevels(4);
    Tap("pauseButton");
    TapBooster(2);
    EXPECT_EQ(Text("txtHint"), "Unlocks at level 11 of Sunny Grill");
    TapBooster(1);
    EXPECT_EQ(Text("txtHint"), "Unlocks at level 9 of Sunny Grill");
    // Tapping the same lock again brings the heading back, while a tap on another lock replaces
    // the hint.
    TapBooster(1);
    EXPECT_EQ(Text("txtHint"), "Boosters");
}

TEST_F(PopupsInPlay, EachOfferSaysWhatItCosts) {
    // Opens a warning, reads its price, takes the deal with two taps and returns the price. The
    // level must run again afterwards, or the next warning would have to wait.
    const auto offer = [this](MODE_GAMEPLAY warning) {
        level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, warning});
        app.Run(0.7);
        const std::string says = Text("txtPrice");
        TapTwice("btnDeal");
        EXPECT_TRUE(Runs());
        return says;
    };
    for (const BOOST_TYPE booster : {BOOST_TYPE::NMT, BOOST_TYPE::NMC}) currency.SetBooster(booster, 0);
    currency.SetGems(100);
    EXPECT_EQ(offer(MODE_GAMEPLAY::TIME), "10");
    // The second offer of time costs twice the first, while the one for the rush hour stays at 7.
    EXPECT_EQ(offer(MODE_GAMEPLAY::TIME), "20");
    EXPECT_EQ(offer(MODE_GAMEPLAY::RUSH_HOUR), "7");
    EXPECT_EQ(offer(MODE_GAMEPLAY::RUSH_HOUR), "7");
    EXPECT_EQ(offer(MODE_GAMEPLAY::NO_BURNT), "4");
    EXPECT_EQ(offer(MODE_GAMEPLAY::NO_TRASH), "8");
    // 10 + 20 + 7 + 7 + 4 + 8 = 56, so none of the double taps has paid twice.
    EXPECT_EQ(currency.Gems(), 100 - 56);

    currency.SetBooster(BOOST_TYPE::NMC, 2);
    // With the booster in stock the button shows no price, and the deal takes one of the two.
    EXPECT_EQ(offer(MODE_GAMEPLAY::RUSH_HOUR), "Use");
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::NMC), 1);
    Play({.isFinish = timeCoinLevel, .timeLevel = 50, .winScore = 1000}, 1);
    EXPECT_EQ(offer(MODE_GAMEPLAY::TIME), "Free");
    // Neither the booster from stock nor the free offer has touched the gems.
    EXPECT_EQ(currency.Gems(), 100 - 56);
}

TEST_F(PopupsInPlay, LeavingTakesOneHeart) {
    currency.SetHeart(5);
    Tap("pauseButton");
    Tap("btnBack");
    app.Run(0.2);  // to read what it costs
    TapTwice("btnNo");
    app.Run(5);
    // The second tap on the button must not cost another heart, which would leave 3.
    EXPECT_EQ(currency.Heart(), 4);
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
    EXPECT_EQ(*AudioConstant::stateAudio, StateAudio::Normal);  // or the map would be silent
}

TEST_F(PopupsInPlay, ABurstOnLeaveAnswersNoQuestion) {
    currency.SetHeart(5);
    // The leave button is tapped at three heights, since the question that opens may have a button
    // under one part of it and not under another. 0.1 lies 0.4 of the height from the middle, 0.5
    // on it, and 0.9 as far on the other side.
    for (const float part : {0.1f, 0.5f, 0.9f}) {
        if (OpenPopup() != GAMEPLAY_POPUP_TYPE::PAUSE) Tap("pauseButton");
        const Ref<SceneObject> leave = app.Find("btnBack");
        const Vec2 at = leave->Position() * 108 + Vec2{0, (part - 0.5f) * leave->Size().y};
        // Eight taps at 0.2 seconds go on for 1.6 seconds, so most of them fall on the question
        // itself. It must still be open, with no heart lost.
        for (int tap = 0; tap < 8; ++tap) {
            app.TapAt(at);
            app.Run(0.2);
        }
        EXPECT_TRUE(IsOpen(UIConstants::UILoseHeart)) << part;
        EXPECT_EQ(currency.Heart(), 5) << part;
        // Staying closes the pause as well, so the next round has to open it again.
        Tap("btnYes");
    }
}

TEST_F(PopupsInPlay, AnEmptyBoosterButtonSellsWhileTheLevelWaits) {
    currency.SetBooster(BOOST_TYPE::LOLLIPOP, 0);
    currency.SetGems(100);
    Tap("boostLollipop");
    EXPECT_FALSE(Runs());
    for (int i = 0; i < 3; ++i) app.Tap("btnAdd");
    // The shop starts at one piece, and three more make four at 10 gems each.
    EXPECT_EQ(Text("txtNumber") + " for " + Text("txtPrice"), "4 for 40");
    TapTwice("btnBuy");
    EXPECT_EQ(Text("boostLollipop/count/value"), "4");
    EXPECT_EQ(currency.Gems(), 60);
    EXPECT_TRUE(Runs());

    currency.SetBooster(BOOST_TYPE::LOLLIPOP, 0);
    Tap("boostLollipop");
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::TIME});
    // The shop is still open, so the warning is kept back and appears when the shop closes.
    EXPECT_FALSE(IsOpen(UIConstants::UINeedMoreTime));
    Tap("btnClose");
    EXPECT_TRUE(IsOpen(UIConstants::UINeedMoreTime));
}

TEST_F(PopupsInPlay, TapsMeantForTheKitchenNeitherBuyAContinueNorLoseTheLevel) {
    currency.SetBooster(BOOST_TYPE::NMT, 0);
    currency.SetGems(100);
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::TIME});
    app.Run(0.02);
    // Twelve rounds of 0.03 seconds cover the first 0.36 seconds of the warning. Both buttons are
    // hit in each round, and neither may react.
    for (int tap = 0; tap < 12; ++tap) {
        for (const char* button : {"btnDeal", "btnClose"}) app.TapAt(app.Find(button)->Position() * 108);
        app.Run(0.03);
    }
    EXPECT_EQ(currency.Gems(), 100);
    EXPECT_EQ(OpenPopup(), GAMEPLAY_POPUP_TYPE::WARNING);
    // After half a second without taps the same button sells.
    app.Run(0.5);
    app.Tap("btnDeal");
    EXPECT_EQ(currency.Gems(), 90);
}

TEST_F(PopupsInPlay, ARestingFingerBuysOnlyWhatItCameDownOn) {
    currency.SetBooster(BOOST_TYPE::NMT, 0);
    currency.SetGems(100);
    for (const float since : {0.3f, 0.6f}) {
        const int gems = currency.Gems();
        level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::TIME});
        app.Run(since);
        // The first press comes down 0.3 or 0.6 seconds after the warning was asked for, and buys
        // nothing although it is let go a second later: what counts is when the finger came down,
        // not when it was lifted. The second press comes after another 0.6 seconds and buys.
        for (const bool isSeen : {false, true}) {
            app.Press(app.Find("btnDeal")->Position() * 108);
            app.Run(1);
            app.Release();
            EXPECT_EQ(currency.Gems() < gems, isSeen) << since;
            app.Run(0.6);
        }
    }
}

TEST_F(PopupsInPlay, WhoTapsOnAndOnIsHeardInTheEnd) {
    currency.SetBooster(BOOST_TYPE::NMT, 0);
    currency.SetGems(100);
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::TIME});
    const double opened = engine::Clock::Real();
    // Taps come closer together than the quiet time the popup wants, yet they must not put the
    // sale off forever. The limit of 28 ends the loop, after 5.6 seconds, if no tap is ever heard.
    for (int tap = 0; tap < 28 && currency.Gems() == 100; ++tap) {
        app.Run(0.2);
        app.TapAt(app.Find("btnDeal")->Position() * 108);
    }
    EXPECT_EQ(currency.Gems(), 90);
    // The sale has to fall between 1.5 and 1.8 seconds after the opening.
    EXPECT_NEAR(engine::Clock::Real() - opened, 1.65, 0.15);
}

TEST_F(PopupsInPlay, ATapThatMissesAButtonDoesntCloseTheWindow) {
    // The corner is given in half sizes from the middle of the button, so {0, -1} is the middle of
    // an edge and {1, -1} a corner. The way leads on from there in the units of TapAt.
    struct Case {
        const char* button;
        Vec2 corner, way;
        bool closes;
    };
    // A tap 12 units off the resume button counts as a miss and leaves the pause open, even
    // diagonally, while 60 units off it closes the window. Beside the close button 12 units close
    // it too, as a hit would have done.
    for (const Case& c : {Case{"btnResume", {0, -1}, {0, -12}, false}, Case{"btnResume", {1, -1}, {12, -12}, false},
                          Case{"btnResume", {0, -1}, {0, -60}, true}, Case{"btnClose", {1, 0}, {12, 0}, true}}) {
        if (OpenPopup() != GAMEPLAY_POPUP_TYPE::PAUSE) Tap("pauseButton");
        const Ref<SceneObject> button = app.Find(c.button);
        app.TapAt(button->Position() * 108 + c.corner * button->Size() * 0.5f + c.way);
        app.Run(0.6);
        EXPECT_EQ(OpenPopup() != GAMEPLAY_POPUP_TYPE::PAUSE, c.closes) << c.button << " " << c.way.x << " " << c.way.y;
    }
}

TEST_F(PopupsInPlay, WhoHasTooFewGemsMayTryAgain) {
    currency.SetBooster(BOOST_TYPE::NMT, 0);
    // One gem less than the 10 that the offer costs.
    currency.SetGems(9);
    level.OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, MODE_GAMEPLAY::TIME});
    app.Run(0.7);
    Tap("btnDeal");
    Tap("UIMsgBox/btnClose");
    EXPECT_EQ(currency.Gems(), 9);
    EXPECT_TRUE(IsOpen(UIConstants::UINeedMoreTime));
    currency.SetGems(25);
    app.Run(0.1);
    TapTwice("btnDeal");
    // The price is still 10, so the failed try hasn't raised it, and two taps pay it once.
    EXPECT_EQ(currency.Gems(), 15);
    EXPECT_TRUE(Runs());
}

TEST_F(PopupsInPlay, WhoLeavesTheProgramFindsTheLevelPaused) {
    const auto leaveProgram = [this] {
        Korvane::MonoManager::DoOnPause->Raise(true);
        app.Run(0.6);
    };
    leaveProgram();
    EXPECT_EQ(OpenPopup(), GAMEPLAY_POPUP_TYPE::PAUSE);
    Tap("btnResume");
    // Once the level is over there is nothing to pause, so the same event must not open the pause.
    level.OnBreak(true, false);
    leaveProgram();
    EXPECT_FALSE(IsOpen(UIConstants::UIPauseGame));
}

TEST_F(PopupsInPlay, ARetryTakesThePickedBoosterAlong) {
    currency.SetBooster(BOOST_TYPE::TEFLON, 0);
    currency.SetGems(36);
    currency.SetHeart(1);
    level.OnBreak(true, false);
    app.Run(0.6);
    TapBooster(1);
    Tap("btnBuy");
    // The shop was opened from the popup that ends the level and has to lead back there, not to
    // the pause as it does during play.
    EXPECT_FALSE(IsOpen(UIConstants::UIPauseGame));
    TapBooster(1);
    Tap("btnRetry");
    // The heart set before the level ended is no longer there, so the retry asks for another one
    // and the picked booster stays unused.
    EXPECT_TRUE(IsOpen(UIConstants::UIBuyHeart));
    EXPECT_FALSE(state.IsUsingBoost_Teflon);
    Tap("UIBuyHeart/btnClose");
    currency.SetHeart(1);
    TapTwice("btnRetry");
    EXPECT_TRUE(state.LevelStarted);
    EXPECT_TRUE(state.IsUsingBoost_Teflon);
    // The pick outlasts the declined heart shop. 36 gems bought three, and the retry uses one of
    // them.
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::TEFLON), 2);
}
