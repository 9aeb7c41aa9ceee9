#include "store/ads/IronSourceController.h"

#include <cmath>

#include "content/audio/AudioConstant.h"
#include "data/config/GameConfigManager.h"
#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"
#include "framework/core/NotificationCenter.h"
#include "services/Ads.h"
#include "services/StandInDialog.h"
#include "services/StandInSettings.h"
#include "support/GameApp.h"

struct VideoTest : testing::Test {
    GameApp app;
    IronSourceController& ads = *GameApp::Add<IronSourceController>();
    std::vector<std::string> heard;

    void Show(std::vector<std::string> choices) {
        services::StandInDialog::Script(std::move(choices));
        ads.ShowRewardedVideo2(
            "GameWin", [this] { heard.push_back("paid"); },
            [this](bool canShow) { heard.push_back(canShow ? "shown" : "none"); });
        app.Run(2);
    }
};

TEST_F(VideoTest, OnlyOneThatWasWatchedPays) {
    services::StandInSettings::Current().noAds = true;
    ads.DoInit();
    app.Run(0.1);
    Show({});
    EXPECT_EQ(heard, std::vector<std::string>{"none"});
    EXPECT_EQ(app.TakeErrors(), std::vector<std::string>{"ShowRewardedVideo No Ads : GameWin"});

    services::StandInSettings::Current().noAds = false;
    Show({});  // none yet, but now it loads one
    app.TakeErrors();
    // Drops the "none" entries of the two shows without a video, so that the last check sees only
    // the two that played.
    heard.clear();
    Show({"Close"});
    Show({"Reward"});
    // A closed video gives only "shown"; a finished one gives "shown" and then "paid". Payment
    // hangs on the watching, not on the showing.
    EXPECT_EQ(heard, (std::vector<std::string>{"shown", "shown", "paid"}));
}

TEST_F(VideoTest, WhatCannotBeLoadedIsTriedAgainLessAndLessOften) {
    services::StandInSettings::Current().noAds = true;
    std::vector<int> seconds;
    services::Ads::Instance().Interstitial().LoadFailed.Add(
        [&] { seconds.push_back(static_cast<int>(std::lround(Clock::Real()))); });
    ads.DoInit();
    app.Run(120);
    // The gaps are 1, 3, 5, 10, 15, 20, 30 and 30 seconds, so the wait stops growing at 30. The
    // next try would be at 144.
    EXPECT_EQ(seconds, (std::vector<int>{0, 1, 4, 9, 19, 34, 54, 84, 114}));

    services::StandInSettings::Current().noAds = false;
    bool isTold = false;
    NotificationCenter::DefaultCenter().AddObserver(&ads, NotificationCenterEvent::ADS_LOAD, [&] { isTold = true; });
    app.Run(30);
    EXPECT_TRUE(isTold);
    EXPECT_TRUE(ads.IsRewardVideoAvailable());
}

TEST_F(VideoTest, SoundsComeBackWhenTheVideoCannotBeShown) {
    ads.DoInit();
    app.Run(0.1);
    services::StandInSettings::Current().adShowFails = true;
    Show({});
    // The callback still says "shown" when the show itself fails, so it tells that there was a
    // video, not that it was seen.
    EXPECT_EQ(heard, std::vector<std::string>{"shown"});
    EXPECT_EQ(*AudioConstant::stateAudio, StateAudio::Normal);
}

TEST_F(VideoTest, CoinsAreDoubledOnlySoOftenADay) {
    GameConfigManager::Instance()->adsConfig.SetVideoAdsButtonShowTimesPerDay(2);
    const auto win = [] { Settings::SetInt("RewardDoubleCoinCountWin", 1); };
    EXPECT_TRUE(IronSourceController::IsShowDoubleCoin());
    IronSourceController::CountDoubleCoin();
    EXPECT_FALSE(IronSourceController::IsShowDoubleCoin());  // first the player wins again
    win();
    EXPECT_TRUE(IronSourceController::IsShowDoubleCoin());
    IronSourceController::CountDoubleCoin();
    win();
    // The win has just been set again, so only the limit of two a day can hide the button here. A
    // day later the same win is enough.
    EXPECT_FALSE(IronSourceController::IsShowDoubleCoin());
    Clock::SetUtcNow(Clock::UtcNow() + 86400);
    EXPECT_TRUE(IronSourceController::IsShowDoubleCoin());
}
