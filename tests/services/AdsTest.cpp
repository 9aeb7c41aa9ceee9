#include "services/Ads.h"

#include "services/ServicesTest.h"
#include "services/StandInDialog.h"

using namespace services;

struct AdsTest : ServicesTest {
    void Listen(AdUnit& unit) {
        for (auto [event, name] : {std::pair{&AdUnit::Available, "available"},
                                   {&AdUnit::LoadFailed, "load failed"},
                                   {&AdUnit::Opened, "opened"},
                                   {&AdUnit::Rewarded, "rewarded"},
                                   {&AdUnit::Closed, "closed"},
                                   {&AdUnit::ShowFailed, "show failed"}})
            (unit.*event).Add([this, text = name] { heard.push_back(text); });
    }
    // The script must be set before Show, which opens the dialog. Showing uses the ad up at once,
    // so the unit has to be loaded again for the next one.
    Lines LoadAndShow(AdUnit& unit, std::vector<std::string> choices) {
        StandInDialog::Script(std::move(choices));
        unit.Load();
        EXPECT_FALSE(unit.IsReady());
        EXPECT_EQ(Answers(), Lines{"available"});
        EXPECT_TRUE(unit.IsReady());
        unit.Show("WatchAdsMap");
        EXPECT_FALSE(unit.IsReady());
        return Answers();
    }
};

TEST_F(AdsTest, AVideoPaysOnlyWhenItWasWatched) {
    AdUnit& video = Ads::Instance().Video();
    Listen(video);
    double revenue = 0;
    Ads::Instance().Impression.Add([&](const AdImpression& shown) { revenue += shown.revenue; });
    EXPECT_EQ(LoadAndShow(video, {"Reward"}), (Lines{"opened", "rewarded", "closed"}));
    EXPECT_GT(revenue, 0);
    EXPECT_EQ(LoadAndShow(video, {"Close"}), (Lines{"opened", "closed"}));
    // With nothing scripted the dialog takes the refusal, so no reward is paid.
    EXPECT_EQ(LoadAndShow(video, {}), (Lines{"opened", "closed"}));
}

TEST_F(AdsTest, AnInterstitialIsAUnitOfItsOwn) {
    AdUnit& interstitial = Ads::Instance().Interstitial();
    Listen(interstitial);
    EXPECT_EQ(LoadAndShow(interstitial, {"Close"}), (Lines{"opened", "closed"}));
    EXPECT_FALSE(Ads::Instance().Video().IsReady());
}

TEST_F(AdsTest, SaysWhenThereIsNone) {
    AdUnit& video = Ads::Instance().Video();
    Listen(video);
    video.Show("Map");
    EXPECT_EQ(Answers(), Lines{"show failed"});
    // Loading still works with this setting, and the failure comes at Show; with noAds it is the
    // loading that fails.
    StandInSettings::Current().adShowFails = true;
    EXPECT_EQ(LoadAndShow(video, {}), Lines{"show failed"});
    StandInSettings::Current().noAds = true;
    video.Load();
    EXPECT_EQ(Answers(), Lines{"load failed"});
}
