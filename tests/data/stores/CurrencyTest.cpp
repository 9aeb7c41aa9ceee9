/*
 * Checks how gems, coins, lives and boosters change, and who is told about it. The fixture
 * collects two streams in one list: analytics events, through a listener put in place of the real
 * service, and the calls of onCurrencyChange. Their order can therefore be compared as well. Each
 * test makes a change, takes the lines heard since the last check and compares them with the
 * expected text. The cause given with a change decides whether analytics hears of it.
 */
#include <gtest/gtest.h>

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "data/stores/DataManagerEvent.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "services/Analytics.h"
#include "support/TestApp.h"

namespace {

using Lines = std::vector<std::string>;

/// Keeps the events, without the player's place in the game, which is the same in all.
struct Listener : services::Analytics {
    Listener(Lines& to, std::string& boostersHeld) : heard(to), boosters(boostersHeld) {}
    void Start(services::Done) override {}
    void SetUserProperty(const std::string& name, const std::string& value) override {
        if (name == "BOOST") boosters = value;
    }
    // Turns an event into one line. Values are written as JSON, so those sent as text show quotes
    // and numbers don't, which is how the tests tell value_after="0" from value_before=30.
    void Track(const std::string& name, const services::EventValues& values) override {
        std::string line = name, place;
        for (const auto& [key, value] : values)
            if (key == "last_lvl" || key == "current_lvl" || key == "level" || key == "step")
                place += std::get<std::string>(value) + " ";
            else
                line += " " + key + "=" + std::visit([](const auto& each) { return ToJson(each); }, value);
        heard.push_back(line);
        // The values come from SetUp: 2_1_014 holds restaurant 2 and level 14, and DS joins the
        // two tracked positions.
        EXPECT_EQ(place, "1_0_0000 2_0_0001 2_1_014 DS ");
    }

    Lines& heard;
    std::string& boosters;
};

struct CurrencyTest : testing::Test {
    TestApp app;
    Ref<DataManager> manager = SceneObject::Make("Managers")->Add<DataManager>();
    // These references need the manager from the line above, so the order of the members matters.
    DataCurrency& currency = DataManager::GetDataModel().currency;
    DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(3);
    const CurrencyCause why{.reason = EVENT_NAME::RATE, .location = CURRENCY_CHANGE_LOCATION::MAP};
    Lines heard;
    std::string boosters;

    void SetUp() override {
        levelState = {.CurrentRestaurant = 2, .CurrentLevel = 14};
        GameAnalyticManager::TrackPosition("D");
        GameAnalyticManager::TrackPosition("S");
        services::Analytics::Use(std::make_unique<Listener>(heard, boosters));
        // Adds to the same list as the analytics listener, which makes the order between the two
        // visible.
        DataManagerEvent::onCurrencyChange->Add([this](DATA_CURRENCY type, int delta) {
            heard.push_back(std::string(NameOf(type)) + " " + std::to_string(delta));
        });
    }
    // Empties the list while returning it, so the next check sees new lines alone.
    Lines Take() { return std::exchange(heard, {}); }
};

}  // namespace

TEST_F(CurrencyTest, ABeginnerHasLivesAndSomeBoosters) {
    EXPECT_EQ(currency.Gems(), 0);
    // Reading gems stores nothing, whereas the boosters and lives read below are stored with their
    // first values.
    EXPECT_FALSE(Settings::Has("cr_i"));
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::MONEY_MAKER), 1);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::HAPPY_HOUR), 3);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::NMC), 0);
    // The count of the types is no booster: it gives 0 and leaves no key in the text checked
    // below.
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::BOOST_TYPE_COUNT), 0);
    EXPECT_EQ(currency.Heart(), 5);
    EXPECT_EQ(Settings::GetString("cr_i"), R"({"hhb":3,"ht":5,"mmb":1,"nmcb":0})");
    // Lives have no lower limit: 5 - 7 gives -2.
    currency.AddHeart(-7);
    EXPECT_EQ(currency.Heart(), -2);
}

TEST_F(CurrencyTest, GemsAndCoinsAreToldAlike) {
    currency.SetGem(30);
    EXPECT_EQ(Take(), Lines{"GEMS 30"});
    // Gems stop at 0 although 50 were asked of 30. Analytics still gets the full -50, and the
    // other listeners get the amount without its sign.
    currency.CostGem(50, why, true);
    EXPECT_EQ(currency.Gems(), 0);
    EXPECT_EQ(
        Take(),
        (Lines{R"(WhiskChange change_type="RATE" location="MAP" value_after="0" value_before=30 value_change=-50)",
               "GEMS 50"}));
    // A change by nothing is no event for analytics, but onCurrencyChange is still called.
    currency.AddGem(0, why, true);
    EXPECT_EQ(Take(), Lines{"GEMS 0"});

    restaurant.SetCoin(200);
    EXPECT_EQ(Take(), Lines{});
    // Unlike gems, coins may fall below zero: 200 - 500 gives -300.
    restaurant.CostCoin(500, why, true);
    EXPECT_EQ(restaurant.Coins(), -300);
    EXPECT_EQ(
        Take(),
        (Lines{
            R"(CoinChange change_type="RATE" location="MAP" res_id=3 value_after="-300" value_before=200 value_change=-500)",
            "COINS 500"}));
    // The difference is counted from the debt: 80 - (-300) = 380. Setting coins this way doesn't
    // call onCurrencyChange.
    restaurant.SetCoin(80, why);
    EXPECT_EQ(
        Take(),
        (Lines{
            R"(CoinForceset change_type="RATE" location="MAP" res_id=3 value_after="80" value_before=-300 value_change=380)"}));
}

TEST_F(CurrencyTest, BoostersAreCountedWhenTheirCauseIsKnown) {
    const DataManagerBase& common = DataManager::GetDataModel().common;
    currency.AddBooster(BOOST_TYPE::LOLLIPOP, 2, why);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::LOLLIPOP), 2);
    EXPECT_EQ(common.GetInt("boost_earn_lollipop"), 1);
    EXPECT_EQ(
        Take(),
        (Lines{
            R"(BoostEarn boost_type="LOLLIPOP" change_type="RATE" location="MAP" total_earn=0 value_after=2 value_before=0 value_change=2)"}));

    // A purchase has an event of its own, without the total that earning carries.
    currency.AddBooster(BOOST_TYPE::LOLLIPOP, 1, why, CURRENCY_CHANGE_TYPE::PURCHASE);
    EXPECT_EQ(
        Take(),
        (Lines{
            R"(BoostPurchase boost_type="LOLLIPOP" change_type="RATE" location="MAP" value_after=3 value_before=2 value_change=1)"}));

    // Without a cause the booster still goes down, stopping at 0, but nothing is counted or sent.
    currency.MinusBooster(BOOST_TYPE::TEFLON, 3);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::TEFLON), 0);
    EXPECT_FALSE(common.GetInt("boost_spent_teflon"));
    EXPECT_EQ(Take(), Lines{});
    // Nothing is left to take, yet the use is counted and sent with a change of -1.
    currency.MinusBooster(BOOST_TYPE::TEFLON, 1, why);
    EXPECT_EQ(
        Take(),
        (Lines{
            R"(BoostSpent boost_type="TEFLON" change_type="SPENT" location="MAP" total_spent=1 value_after=0 value_change=-1)"}));

    // Setting 5 over the 3 a beginner has gives a change of 2; onCurrencyChange is called before
    // the event is sent.
    currency.SetBooster(BOOST_TYPE::GROCERIES, 5, why, true);
    EXPECT_EQ(
        Take(),
        (Lines{
            "GEMS 1",
            R"(BoostForceset boost_type="GROCERIES" change_type="SPENT" location="MAP" value_after=5 value_before=3 value_change=2)"}));
    // The user property sums up the test: L is 2 + 1 lollipops, G the 5 just set, T the used up
    // teflon.
    EXPECT_EQ(boosters, R"({"F":1,"G":5,"H":3,"L":3,"M":1,"T":0})");
}
