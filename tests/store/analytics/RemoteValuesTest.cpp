#include "store/analytics/RemoteValues.h"

#include "backend/client/APIConstants.h"
#include "backend/client/APIHandler.h"
#include "data/account/DataLoginUtils.h"
#include "data/config/GameConfigManager.h"
#include "engine/net/Reachability.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/InternetManager.h"
#include "services/RemoteConfig.h"
#include "services/StandInFiles.h"
#include "store/analytics/PlayerCountry.h"
#include "support/GameApp.h"
#include "support/InstalledGame.h"
#include "support/TestBackend.h"
#include "support/TestServer.h"

namespace {

struct RemoteValuesTest : testing::Test {
    GameApp app;
    TableAds& ads = GameConfigManager::Instance()->adsConfig;

    void Set(const JsonValue& values) {
        services::StandInFiles::Write("remote-config", values);
        services::RemoteConfig& remote = services::RemoteConfig::Instance();
        remote.Start([](const std::string&) {});
        // Activation happens in the fetch callback, which is why the app runs a moment before
        // ParseAdsConfig. Parsing earlier would read the values from before.
        remote.Fetch([&](const std::string&) { remote.Activate(); });
        app.Run(0.1);
        RemoteValues::ParseAdsConfig();
    }
};

}  // namespace

TEST_F(RemoteValuesTest, OnlyWhatMakesSenseCounts) {
    // Taken before Set, because the empty "interstitial" text below must leave the built-in unit
    // in place while "new" replaces the other.
    const std::string unit = ads.KEY_INTERSTITIAL();
    Settings::SetInt("AdPlace_Shop", 7);
    Set(JsonValue::Object{
        {"PN_config_ads_android", R"({"interstitial": "", "reward_video": "new"})"},
        {"PN_InterstitialCall", R"({"Shop": {"can_show": true, "num_show": 2, "reset_session": true}})"},
        {"PN_AdsVideoReward", "{}"},
        {"PN_AdsVideoRewardInMap", R"({"gem_max": 8})"}});
    EXPECT_EQ(ads.KEY_INTERSTITIAL(), unit);
    EXPECT_EQ(ads.KEY_REWARDED_VIDEO(), "new");
    ASSERT_EQ(ads.InterstitialCallDict.count("Shop"), 1u);
    EXPECT_EQ(ads.InterstitialCallDict["Shop"].num_show, 2);
    // The stored count of 7 goes back to 0 because of reset_session. The default of -1 shows that
    // a 0 is really stored and the key isn't just gone.
    EXPECT_EQ(Settings::GetInt("AdPlace_Shop", -1), 0);
    EXPECT_EQ(ads.VideoAdsButtonShowTimesPerDay(), 10);
    EXPECT_EQ(ads.RewardInMap_Max_Gem(), 8);

    Set(JsonValue::Object{{"PN_InterstitialCall", "often"}, {"PN_AdsVideoReward", R"({"win_count": 3})"}});
    // Text that isn't an object empties the dictionary; the "Shop" entry of the first Set doesn't
    // live on.
    EXPECT_TRUE(ads.InterstitialCallDict.empty());
    EXPECT_EQ(ads.VideoAdsWinTimesToShowButton(), 3);
}

TEST(RemoteValues, ComeAfterAStartWithoutInternetToo) {
    InstalledGame app;
    TableAds& ads = GameConfigManager::Instance()->adsConfig;
    services::StandInFiles::Write("remote-config", JsonValue::Object{{"PN_AdsVideoReward", R"({"win_count": 3})"}});
    Settings::SetString("country", "France");  // nobody looks it up
    // Both passes use the same running app, so the value has to arrive later without a restart.
    for (const auto network : {NetworkState::Offline, NetworkState::Verified}) {
        Reachability::Force(network);
        GameAnalyticManager::SetUserProperty("Anything", "");
        app.Run(0.5);
        // One comparison serves both passes: offline the count must differ from 3, and once
        // verified it must be 3.
        EXPECT_EQ(ads.VideoAdsWinTimesToShowButton() == 3, network == NetworkState::Verified);
    }
    app.TakeErrors();
}

TEST_F(RemoteValuesTest, TheCountryIsAskedForUntilItIsKnown) {
    TestServer lookUp;
    TestBackend backend;
    GameApp::Add<InternetManager>();
    GameApp::Add<APIHandler>();
    APIConstants::API_URL_CONFIG = backend.Url();
    Reachability::Force(NetworkState::Verified);
    Set(JsonValue::Object{{"PN_api_config_LIVE", ToText(JsonValue::Object{{"api_get_country", lookUp.Url("/json")}})}});
    // Comes after Set, as the lookup address is among the values that were just activated.
    APIConstants::ParseAPIServerCfg();

    const auto ask = [&](const std::string& answer) {
        const std::size_t before = lookUp.Requests().size();
        lookUp.On("/json", {.body = answer});
        GetPlayerCountry();
        // Waits only until the request has reached the server. What the game makes of the answer
        // needs an Await of its own.
        app.Await([&] { return lookUp.Requests().size() > before; });
    };
    ask("<html>Please sign in</html>");
    ask(R"({"status": "fail"})");
    app.Await([] { return !Settings::GetString("country").empty(); });
    EXPECT_EQ(DataLoginUtils::PlayerCountryCode(), "US") << "as the backend says";
    // Two useless answers, a sign-in page and a failure, still lead to just one question to the
    // backend.
    EXPECT_EQ(backend.Requests().size(), 1u);

    // Puts the game back to not knowing the country, so that the next lookup can show that a
    // proper answer brings the time zone as well.
    Settings::Delete("country");
    ask(R"({"status": "success", "country": "France", "timezone": "Europe/Paris"})");
    app.Await([] { return Settings::GetString("country") == "France"; });
    EXPECT_EQ(DataLoginUtils::PlayerTimeZone(), "Europe/Paris");
}
