/*
 * Plays a level's customers from their arrival to their leaving, with hand-picked orders and
 * simulated time. Start fills in a level row, puts the orders in place and sends the customers
 * off; Await runs frames until enough of them have ordered. Tests then serve dishes, use boosters
 * or let time pass, and read the result from the bubbles and from who is still in the scene. A
 * test that plays several levels shuts the customers down in between.
 */
#include "simulation/customers/CustomersManager.h"

#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayPopupBaseController.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "support/LevelApp.h"

namespace {

// The numbers that the expected times rest on: one second for the way to a seat, sad from half of
// the bar, angry from a quarter, and half a second before a bubble closes.
const char* const tuning = R"({
    "_DefaultCustomerMoveTime": 1, "_DefaultBubbleWorldPositionY": 2,
    "_DefaultCustomerAnimationState": {"walk": "walk", "idle": "idle", "sad": "sad", "angry": "angry",
        "happy": "happy", "walkAngry": "walkAngry"},
    "_OrderPanelTimeBar_IdleColor": {"code": "#00FF00"}, "_OrderPanelTimeBar_RushHourBoostColor": {"code": "#FF00FF"},
    "_OrderPanelTimeBar_Sad": {"value_1": 0.5, "value_2": {"code": "#FFFF00"}},
    "_OrderPanelTimeBar_Angry": {"value_1": 0.25, "value_2": {"code": "#FF0000"}},
    "_RewardCombos": [5], "_BubbleEffect_TimeDelayBeforeClose": 0.5})";

/// Three seats, the middle one on the way from the left, and five customers who need a second or so for the way.
struct CustomersTest : testing::Test {
    CustomersTest() {
        // Written before the reset, so that the configs read after it contain this menu.
        app.Write(1, "GameplayConfigs", R"({"menuDataStructure": {"items": [{"id": "1", "serveNames": ["burger"]}]}})");
        Gameplay::ConfigsManager::Instance().Reset(-1);
        for (const char* dish : {"burger", "cola"}) RestaurantUpgradeManager::CurrentServedInfos()[dish].coins = 5;
        // Customers are taken from the end of this list: owl, pig, cat, then fox. Owl is listed at
        // 0 but walks to -300, the place listed first.
        app.SetUpCustomers({{"bear", -300.f}, {"fox", -100.f}, {"cat", 300.f}, {"pig", 0.f}, {"owl", 0.f}}, 3);
    }
    ~CustomersTest() override {
        for (const std::string& error : app.TakeErrors())
            EXPECT_TRUE(error.starts_with("food order not contain key")) << error;  // dishes have no pictures here
    }

    /// Those orders, in a level of this kind.
    void Start(std::vector<Order> orders, GameplayDataRow row = {}) {
        // Zero counts as not given. A test therefore cannot ask for a real zero here, and one that
        // sets timeInitMin must set timeInitMax too.
        if (row.isFinish == 0) row.isFinish = 1;
        if (row.timeCusWait == 0) row.timeCusWait = 20;
        if (row.timeBar == 0) row.timeBar = 80;
        if (row.timeInitMin == 0) row.timeInitMin = row.timeInitMax = 1;
        // Dishes bring 5 coins each here, so the few that a test serves come nowhere near this
        // score.
        row.winScore = 1000;
        app.SetUpLevel(row);
        // Has to be in place before the customers are set up two lines below, and after the
        // level's own setup.
        tutorialSwitches->OverrideOrders = std::move(orders);
        OrderFoodPanel::OnSetupLevel();
        customers.OnSetupLevel();
        customers.FireAll(false);
        levelState->LevelStarted = true;
        levelState->IsPausedOrStoppedAllMotions = BOOL_EXTRA::FALSE;
    }

    /// Once so many have ordered; the least patient first.
    std::vector<OrderFoodPanel*> Await(std::size_t count) {
        // Gives up after 600 steps, so a customer who never comes ends the test with an error
        // instead of hanging it.
        for (int i = 0; i < 600 && customers.CurrentOrderedActiveBubbles().size() < count; ++i) app.Step();
        const auto bubbles = customers.CurrentOrderedActiveBubbles();
        if (bubbles.size() < count) throw Error("They don't come");
        return bubbles;
    }
    /// Who is there, in the order in which they came.
    std::string Here() {
        std::string names;
        for (const auto& each : app.Find("Customers")->Children())
            if (each->IsActive()) names = each->Name() + " " + names;
        return names;
    }
    // The manager chooses the customer and the slot, and the callback marks that slot as served.
    // False means that nobody waits for the dish.
    bool Serve(const std::string& dish) {
        return customers.FindPanel(dish,
                                   [&](OrderFoodPanel& panel, int slot) { panel.SetCompleteItem(slot, dish, true); });
    }

    // Must stay above `customers`: members are set up in this order, and the manager is looked up
    // once the app exists.
    LevelApp app{tuning};
    CustomersManager& customers = *CustomersManager::Instance();
};

const Order burger{"burger"}, both{"burger", "cola"}, three{"burger", "cola", "burger"};

}  // namespace

TEST_F(CustomersTest, TheyComeOneByOneAsLongAsThereAreSeats) {
    Start({burger, burger, burger, burger}, {.timeInitMin = 4, .timeInitMax = 4});
    EXPECT_EQ(Here(), "owl ");
    EXPECT_EQ(customers.RemainOrdersCount(), 3);
    // 1000 to the left of its seat at -300, a way of one second.
    EXPECT_FLOAT_EQ(app.Find("owl")->LocalPosition().x, -1300) << "its seat is on the left";
    app.Run(1.1);
    EXPECT_FLOAT_EQ(app.Find("owl")->LocalPosition().x, -300);
    app.Run(3);
    EXPECT_EQ(Here(), "owl pig ");
    // 14.1 s have passed. With 4 s between them the third came at about 8 s; the fourth has no
    // seat and stays among the remaining orders.
    app.Run(10);
    EXPECT_EQ(Here(), "owl pig cat ");
    EXPECT_EQ(customers.RemainOrdersCount(), 1);

    customers.OnOrderTimeOver("owl");
    // Owl is gone by now, but its seat is filled only between 2.9 and 3.1 s after its time was
    // over.
    app.Run(2.9);
    EXPECT_EQ(Here(), "pig cat ");
    app.Run(0.2);
    EXPECT_EQ(Here(), "pig cat fox ");
}

TEST_F(CustomersTest, ATutorialBringsFewAndFast) {
    tutorialSwitches->StartWithOneCustomerNumber = 1;
    tutorialSwitches->FastCustomersGoTime = true;
    Start({burger, burger});
    app.Run(0.3);
    // After 0.3 s somebody has already ordered, though the usual way alone takes a second. The
    // second order stays back for all of the 5 s that follow.
    EXPECT_TRUE(customers.HasBubbleActiveAndNotCompleted());
    app.Run(5);
    EXPECT_EQ(Here(), "owl ");
}

TEST_F(CustomersTest, PatienceRunsDownAndThenTheyLeave) {
    struct {
        int seconds, percent;
        bool isEndless;
        float start;
        // 80 % of 20 s is 16 s. 50 % of 15 s is 7.5 s, which counts as 8, so the bar starts at
        // 8/15, the same as 40/75. The endless case takes its 12 s from the endless row and starts
        // full; the 80 % that Start puts in place of 0 has no effect there.
        double lasts;
    } const cases[]{{20, 80, false, 0.8f, 16}, {15, 50, false, 40.0f / 75, 8}, {12, 0, true, 1, 12}};
    for (const auto& each : cases) {
        levelState->IsEndless = each.isEndless;
        Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRowEndless = {.TimeInitCus = 1, .TimeBar = 12};
        Start({burger}, {.timeCusWait = each.seconds, .timeBar = each.percent});
        const OrderFoodPanel& bubble = *Await(1)[0];
        EXPECT_NEAR(bubble.patience->Fill(), each.start, 0.02f);
        app.Run(each.lasts - 0.4);
        EXPECT_FALSE(bubble.patience->HasRunOut());
        app.Run(0.4);
        EXPECT_EQ(bubble.patience->Fill(), 0);
        // The bar is empty but the bubble is still up; it goes within the next half second.
        EXPECT_TRUE(bubble.IsActiveBubble());
        app.Run(0.5);
        EXPECT_FALSE(bubble.IsActiveBubble());
        customers.OnShutdown();
    }
}

TEST_F(CustomersTest, ADishMakesThemPatientAgainUnlessCustomersAreCounted) {
    // 9.8 of 20 s take 0.49 off the bar, which leaves 0.31 of 0.8. With goal 1 the dish puts it
    // back to 0.8; with goal 9 it stays at about 0.3.
    for (const auto& [goal, fill] : {std::pair{1, 0.8f}, {9, 0.3f}}) {
        Start({three}, {.isFinish = goal});
        const OrderFoodPanel& bubble = *Await(1)[0];
        app.Run(9.8);
        EXPECT_EQ(bubble.patience->Mood(), CUSTOMER_STATE::SAD);
        EXPECT_TRUE(Serve("burger"));
        EXPECT_NEAR(bubble.patience->Fill(), fill, 0.011f) << goal;
        customers.OnShutdown();
    }
}

TEST_F(CustomersTest, WhoIsContentIsGladNowAndThen) {
    Start({burger}, {.timeCusWait = 16, .timeBar = 100});
    std::string seen;
    Await(1);
    app.Find("owl")->GetBelow<SkeletonView>()->Started.Add(
        &app.level, [&](const SkeletonView::Entry& entry) { seen += entry.name + " "; });
    app.Run(13);
    // Sad begins at half of 16 s and angry at 12 s. That makes eight one-second animations while
    // content, every third of them happy, then four sad ones, and two angry ones by second 13.
    EXPECT_EQ(seen, "idle idle happy idle idle happy idle idle sad sad sad sad angry angry ");
}

TEST_F(CustomersTest, TheLeastPatientOneGetsTheDish) {
    Start({burger, both, three}, {.timeInitMin = 2, .timeInitMax = 2});
    EXPECT_FALSE(Serve("burger")) << "nobody has ordered yet";
    const auto bubbles = Await(3);
    EXPECT_EQ(bubbles[0]->Name(), "owl");
    EXPECT_FALSE(Serve("pizza"));
    // Owl wants no cola, so pig gets it although owl is less patient. The next cola goes to cat,
    // as pig's is already served.
    EXPECT_TRUE(Serve("cola"));
    EXPECT_TRUE(Serve("burger"));
    EXPECT_TRUE(bubbles[0]->IsCompleted());
    EXPECT_TRUE(Serve("cola"));
    // Pig still needs one burger and cat two, so the fourth finds nobody.
    for (const bool isWanted : {true, true, true, false}) EXPECT_EQ(Serve("burger"), isWanted);
    EXPECT_FALSE(customers.HasBubbleActiveAndNotCompleted());
}

TEST_F(CustomersTest, ALollipopServesOneAndGroceriesServeAll) {
    Start({both, both, both});
    const OrderFoodPanel& leastPatient = *Await(3)[0];
    // With false it completes the least patient order only, with true every order that is waiting.
    customers.ActiveBoost_Lollipop(false);
    EXPECT_TRUE(leastPatient.IsCompleted());
    EXPECT_TRUE(customers.HasBubbleActiveAndNotCompleted());
    customers.ActiveBoost_Lollipop(true);
    EXPECT_FALSE(customers.HasBubbleActiveAndNotCompleted());
}

TEST_F(CustomersTest, WhileTheClockRunsThereIsAlwaysANextOne) {
    Start({burger, burger, burger}, {.isFinish = 2, .timeLevel = 60});
    Await(3);
    customers.ActiveBoost_Lollipop(true);
    app.Run(2.5);
    EXPECT_EQ(Here(), "");
    // All three given orders are used up, and still another customer comes, because this level
    // runs against a clock.
    Await(1);
    EXPECT_FALSE(GameplayPopupBaseController::Instance()) << "nobody has to pay for more time";
}

TEST_F(CustomersTest, InTheHappyHourTheyHaveAllTheTimeOfTheWorld) {
    Start({burger, burger});
    const OrderFoodPanel& bubble = *Await(1)[0];
    app.Run(6);
    customers.ActiveBoost_HappyHour(true);
    app.Run(30);
    // Six seconds had brought the bar down to 0.5. The boost fills it to its starting 0.8 and
    // holds it there for the whole 30 s; afterwards 2 of 20 s take 0.1 off again.
    EXPECT_NEAR(bubble.patience->Fill(), 0.8f, 0.001f);
    customers.ActiveBoost_HappyHour(false);
    app.Run(2);
    EXPECT_NEAR(bubble.patience->Fill(), 0.7f, 0.011f);
}

TEST_F(CustomersTest, OrdersRunOutOnlyWithoutAClock) {
    for (const bool hasClock : {true, false}) {
        Start({burger, burger, burger}, {.isFinish = hasClock ? 2 : 1});
        Await(3);
        customers.ActiveBoost_Lollipop(true);
        app.Run(3);
        EXPECT_EQ(Here(), "");
        // Without a clock the last order brings up a popup and nobody else comes. With one there
        // is no popup, and two seconds later somebody is there again.
        EXPECT_EQ(bool(GameplayPopupBaseController::Instance()), !hasClock);
        app.Run(2);
        EXPECT_EQ(Here().empty(), !hasClock);
        customers.OnShutdown();
    }
}

TEST_F(CustomersTest, WhatWasToComeEndsWithThePlay) {
    Start({burger});
    Await(1);
    EXPECT_TRUE(Serve("burger"));
    // The served customer has not left yet. If that departure outlived the shutdown, it could
    // disturb the three customers of the next play.
    customers.OnShutdown();
    tutorialSwitches->FastCustomersGoTime = true;
    Start({burger, burger, burger});
    app.Run(1);
    EXPECT_EQ(customers.CurrentOrderedActiveBubbles().size(), 3u);
}

TEST_F(CustomersTest, BrokenOrdersAndNamesAreRefused) {
    OrderFoodPanel& bubble = *app.Find("Customers")->Child(0)->GetBelow<OrderFoodPanel>();
    // Three dishes, as in `three`, are accepted; a fourth is an error.
    EXPECT_THROW(bubble.SetOrder({"burger", "burger", "burger", "burger"}), Error);
    // A name that contains steps of a path must not get through as a customer's name.
    app.Write(1, "Customers", R"({"customerItemDataList_s": [{"name": "../bear", "transform": {}}]})");
    EXPECT_THROW(customers.LoadCustomers(1), Error);
}
