/*
 * Checks paying with coins, gems or both, and what is told afterwards. A price names its
 * restaurant, since coins belong to one while gems are shared. Payment takes the money, runs the
 * callback for the goods and then lets listeners know; a refusal changes nothing. Buying boosters
 * is followed through to the events sent to analytics.
 */
#include "framework/rules/Payment.h"

#include "data/stores/DataManagerEvent.h"
#include "framework/rules/RulesTest.h"
#include "services/Analytics.h"

using GameUtils::IfShort;
using GameUtils::Price;

struct PaymentTest : RulesTest {
    std::vector<std::string> heard;

    // The coins go to the second restaurant, so a price must carry resId 2 to reach them.
    void Hold(int coins, int gems) {
        second.SetCoins(coins);
        save.currency.SetGems(gems);
    }
};

TEST_F(PaymentTest, ThePlayerPaysBothOrTheOneThatSuffices) {
    struct Case {
        int coins, gems;  // what the player has
        Price price;
        bool isPaid;
        int coinsLeft, gemsLeft;
    };
    // A price of 50 coins and 5 gems takes both from a player with 60 and 9, the coins alone from
    // 60 and 2, and the gems alone from 10 and 9. With needsBoth the last two are refused.
    const Case cases[] = {
        {60, 9, {.coins = 50, .gems = 5}, true, 10, 4},
        {60, 2, {.coins = 50, .gems = 5}, true, 10, 2},
        {10, 9, {.coins = 50, .gems = 5}, true, 10, 4},
        {10, 2, {.coins = 50, .gems = 5}, false, 10, 2},
        {60, 2, {.coins = 50, .gems = 5, .needsBoth = true}, false, 60, 2},
        {10, 9, {.coins = 50, .gems = 5, .needsBoth = true}, false, 10, 9},
        {60, 2, {.gems = 5}, false, 60, 2},  // no coins for what costs only gems
        {10, 9, {.coins = 50}, false, 10, 9},
        {-5, 5, {.gems = 5}, true, -5, 0},
        {-5, 0, {}, true, -5, 0},
    };
    for (Case each : cases) {
        SCOPED_TRACE(&each - cases);
        each.price.resId = 2;
        Hold(each.coins, each.gems);
        bool isGranted = false;
        // Asking comes before paying and must take nothing, or the amounts below would be wrong.
        EXPECT_EQ(GameUtils::CanPay(each.price), each.isPaid);
        EXPECT_EQ(GameUtils::Pay(
                      each.price, {}, [&] { isGranted = true; }, IfShort::NOTHING),
                  each.isPaid);
        EXPECT_EQ(isGranted, each.isPaid);
        EXPECT_EQ(second.Coins(), each.coinsLeft);
        EXPECT_EQ(save.currency.Gems(), each.gemsLeft);
    }
}

TEST_F(PaymentTest, TheScreensHearOfItOnceWhenAllIsDone) {
    Hold(60, 9);
    DataManagerEvent::onCurrencyChange->Add([this](DATA_CURRENCY, int) { heard.push_back("screens"); });
    GameUtils::Pay({.coins = 50, .gems = 5, .resId = 2}, {}, [this] { heard.push_back("granted"); });
    // Coins and gems both change here, yet the screens are told once, after the goods were
    // granted.
    EXPECT_EQ(heard, (std::vector<std::string>{"granted", "screens"}));
}

TEST_F(PaymentTest, TheReportOfBoostersNamesThemInTheirPrice) {
    // Takes the place of the analytics service and writes each event as one line.
    struct Listener : services::Analytics {
        explicit Listener(std::vector<std::string>& to) : heard(to) {}
        void Start(services::Done) override {}
        void SetUserProperty(const std::string&, const std::string&) override {}
        void Track(const std::string& name, const services::EventValues& values) override {
            std::string line = name;
            // The named keys hold texts. Reading another kind of value as a string would throw, so
            // the condition has to come first.
            for (const auto& [key, value] : values)
                if (key == "change_type" || key == "detail" || key == "location")
                    line += " " + std::get<std::string>(value);
            heard.push_back(line);
        }
        // The service takes ownership of the listener, so the lines go into the test's own list,
        // where they can still be read.
        std::vector<std::string>& heard;
    };
    services::Analytics::Use(std::make_unique<Listener>(heard));
    Hold(0, 40);
    EXPECT_TRUE(GameUtils::BuyBoosters(BOOST_TYPE::TEFLON, 3, 36, CURRENCY_CHANGE_LOCATION::SHOP));
    EXPECT_EQ(heard, (std::vector<std::string>{"WhiskChange BUY_BOOST TEFLON SHOP", "BoostPurchase BUY_BOOST SHOP"}));
    // Three were bought and four are there, because the save begins with one. Of the 40 gems 36
    // are spent.
    EXPECT_EQ(save.currency.GetBooster(BOOST_TYPE::TEFLON), 4);
    EXPECT_EQ(save.currency.Gems(), 4);
}
