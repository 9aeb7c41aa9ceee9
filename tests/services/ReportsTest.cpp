// What the game tells the outside without an answer.
#include "engine/base/Decimal.h"
#include "engine/input/Device.h"
#include "engine/storage/Files.h"
#include "services/Ads.h"
#include "services/Analytics.h"
#include "services/CrashReports.h"
#include "services/Push.h"
#include "services/ServicesTest.h"
#include "services/Sharing.h"
#include "services/SocialSignIn.h"
#include "services/StandInDialog.h"
#include "services/Toast.h"

using namespace services;

struct ReportsTest : ServicesTest {};

TEST_F(ReportsTest, EventsKeepTheKindsAndTheOrderOfTheirValues) {
    Analytics::Instance().Start(Hear("start"));
    EXPECT_EQ(Answers(), Lines{"start"});
    // One whole number, one fraction and one text: 7 must not turn into 7.0 or "7", and the values
    // must not be sorted by name.
    Analytics::Instance().Track("level_win", {{"level", 7}, {"coins", 2.5}, {"place", "Map"}});
    Analytics::Instance().SetUserProperty("Gem", "12");
    EXPECT_EQ(
        Logged("Analytics"),
        "{\"service\":\"Analytics\",\"event\":\"level_win\",\"values\":{\"level\":7,\"coins\":2.5,\"place\":\"Map\"}}\n"
        "{\"service\":\"Analytics\",\"property\":\"Gem\",\"value\":\"12\"}\n");
    CrashReports::Instance().Report("APIResult : broken reply");
    EXPECT_EQ(Logged("CrashReports"), "{\"service\":\"CrashReports\",\"text\":\"APIResult : broken reply\"}\n");
    Restart();
    // A new run begins with an empty log, although the data folder is the same.
    EXPECT_EQ(Logged("Analytics"), "");
}

TEST_F(ReportsTest, NothingThatIsToldHoldsASecret) {
    // This key and the application below share the word "secret", so one search of the log covers
    // both.
    Ads::Instance().Start("secret-key");
    Ads::Instance().SetUser("17");
    Ads::Instance().SetSegment({.paying = true, .purchases = 2, .custom = {{"total_stars", "9"}}});
    std::string token;
    // Added before Start, so that a token announced from then on is not missed.
    Push::Instance().SubscriptionChanged.Add([&](const PushSubscription& own) { token = own.token; });
    Push::Instance().Start("secret-application");
    SocialSignIn::Instance().TrackPurchase(engine::Decimal(4.99), "USD", {{"package_id", "gems1"}});
    Frames();
    // Empty text is found at position 0 of anything, so the search below needs a real token.
    EXPECT_NE(token, "");
    const std::string all = engine::Files::ReadText(folder / "data/services/log.jsonl");
    EXPECT_EQ(all.find(token), all.npos);
    EXPECT_EQ(all.find("secret"), all.npos);
    // Harmless values must be there. Without this, a log that holds nothing at all would pass the
    // searches above.
    for (const char* part : {"\"17\"", "total_stars", "4.99"}) EXPECT_NE(all.find(part), all.npos) << part;
}

TEST_F(ReportsTest, AToastIsWrittenDown) {
    Toast::Instance().Show("Copied");
    EXPECT_EQ(Logged("Toast"), "{\"service\":\"Toast\",\"text\":\"Copied\"}\n");
}

TEST_F(ReportsTest, SharingTakesTheFocusAndGivesItBack) {
    // Changes of focus go into the same list as answers, so Answers() also checks that the focus
    // does not move inside the call to Share.
    engine::App::Focused->Add([this](bool on) { heard.push_back(on ? "focused" : "away"); });
    Sharing::Instance().Share("card.png", "image/jpeg", "My code is 1234");
    EXPECT_EQ(Answers(), (Lines{"away", "focused"}));
    EXPECT_NE(Logged("Sharing").find("My code is 1234"), std::string::npos);
    // Nothing was chosen in the dialog, so nothing was copied. With the scripted choice below the
    // same call fills the clipboard, and the focus goes and returns as before.
    EXPECT_EQ(engine::Device::Clipboard(), "");
    StandInDialog::Script({"Copy text"});
    Sharing::Instance().Share("card.png", "image/jpeg", "My code is 1234");
    EXPECT_EQ(Answers(), (Lines{"away", "focused"}));
    EXPECT_EQ(engine::Device::Clipboard(), "My code is 1234");
}
