#include "services/Purchases.h"

#include "engine/base/Records.h"
#include "services/ServicesTest.h"
#include "services/StandInDialog.h"

using namespace services;

struct PurchasesTest : ServicesTest {
    PurchasesTest() {
        File("products", R"({"currency": "EUR", "products": [
            {"id": "gems1", "title": "A handful of gems", "price": 0.99}, {"id": "gems2", "title": "A bag", "price": 5}]})");
    }

    std::vector<std::string> numbers;  // of what was bought

    void Start() {
        // "unknown" isn't in the products file, and gems2 is but isn't asked for; the tests need
        // both cases.
        Purchases::Instance().Start(
            {{"gems1"}, {"unknown"}},
            {.started = [this] { heard.push_back("started"); },
             .startFailed = [this](auto, auto&) { heard.push_back("start failed"); },
             .bought =
                 [this](auto& purchase) {
                     heard.push_back("bought " + purchase.productId);
                     numbers.push_back(purchase.number);
                 },
             .failed = [this](auto& id,
                              PurchaseFailure why) { heard.push_back(id + " " + std::string(engine::NameOf(why))); },
             .deferred = [this](auto& id) { heard.push_back("deferred " + id); }});
    }
    Lines Buy(const std::string& id, const char* choice) {
        StandInDialog::Script({choice});
        Purchases::Instance().Buy(id);
        return Answers();
    }
};

TEST_F(PurchasesTest, TellsWhatTheStoreHasAndForHowMuch) {
    Purchases& store = Purchases::Instance();
    Start();
    // The list is filled only when the answer comes in a later frame.
    EXPECT_TRUE(store.Products().empty());
    EXPECT_EQ(Answers(), Lines{"started"});
    ASSERT_EQ(store.Products().size(), 2u);
    const Product& gems = store.Products()[0];
    EXPECT_EQ(gems.id + gems.title + gems.currency + engine::ToJson(gems.price), "gems1A handful of gemsEUR0.99");
    EXPECT_TRUE(gems.available);
    // A product the store doesn't have keeps its place in the list, marked as unavailable.
    EXPECT_FALSE(store.Products()[1].available);

    store.FetchMore("gems2", Hear("more"));
    store.FetchMore("nothing", Hear("nothing"));
    EXPECT_EQ(Answers(), (Lines{"more", "nothing failed"}));
    // What is fetched later goes behind the two products from the start.
    EXPECT_EQ(store.Products()[2].title, "A bag");
}

TEST_F(PurchasesTest, EndsAsThePlayerAndTheStoreDecide) {
    Start();
    // Lets the start finish and drops its "started", so that Buy returns only what its own
    // purchase caused.
    Frames(), Take();
    EXPECT_EQ(Buy("gems1", "Buy"), Lines{"bought gems1"});
    // Without this the next attempt would end as ExistingPurchasePending.
    Purchases::Instance().Acknowledge(numbers.back());
    EXPECT_EQ(Buy("gems1", "Close"), Lines{"gems1 UserCancelled"});
    StandInSettings::Current().purchaseFailure = PurchaseFailure::PaymentDeclined;
    EXPECT_EQ(Buy("gems1", "Buy"), Lines{"gems1 PaymentDeclined"});
    // The settings add up: payment would still be declined, but being offline comes first. A
    // product that is unavailable is reported as such even then.
    StandInSettings::Current().offline = true;
    EXPECT_EQ(Buy("gems1", "Buy"), Lines{"gems1 PurchasingUnavailable"});
    Purchases::Instance().Buy("unknown");
    EXPECT_EQ(Answers(), Lines{"unknown ProductUnavailable"});
}

TEST_F(PurchasesTest, ComesAgainAtEachStartUntilItIsAcknowledged) {
    Start();
    Frames(), Take();
    // The purchase is only put off for now; it comes as bought after the next start.
    StandInSettings::Current().purchaseDeferred = true;
    EXPECT_EQ(Buy("gems1", "Buy"), Lines{"deferred gems1"});
    // Nothing is acknowledged in between, so both starts bring the same purchase under the same
    // number, and buying it again is refused.
    for (int run = 0; run < 2; ++run) {
        Restart();
        Start();
        EXPECT_EQ(Answers(), (Lines{"started", "bought gems1"}));
    }
    EXPECT_EQ(Buy("gems1", "Buy"), Lines{"gems1 ExistingPurchasePending"});
    EXPECT_EQ(numbers[0], numbers[1]);
    Purchases::Instance().Acknowledge(numbers[0]);
    Restart();
    Start();
    EXPECT_EQ(Answers(), Lines{"started"});
    // Once the old purchase is acknowledged the product can be bought again, and the new purchase
    // gets a number of its own.
    Buy("gems1", "Buy");
    EXPECT_NE(numbers.back(), numbers[0]);
}

TEST_F(PurchasesTest, CannotStartWithoutTheStore) {
    // With the delay of one second nothing is heard at first; the failure comes after the app has
    // run that long.
    File("settings", R"({"offline": true, "delay": 1})");
    Start();
    EXPECT_EQ(Answers(), Lines{});
    app->Run(1);
    EXPECT_EQ(Take(), Lines{"start failed"});
}
