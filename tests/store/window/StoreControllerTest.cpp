/*
 * Plays the store as a player would: opens a tab, taps and drags on the screen, lets game time
 * pass, then compares gems, boosters and shown texts with what should have come of it. The fixture
 * starts each of its tests with a new game, 500 gems and enough levels for the store, so the sums
 * below count from there. Where a check follows a tap without a run, the effect has to be there at
 * once. The promotion test needs only the tables and does without the fixture.
 */
#include "store/window/StoreController.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/assets/Resources.h"
#include "engine/base/Records.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/time/Clock.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Markup.h"
#include "framework/ui/GetWorldPos.h"
#include "framework/ui/GiftBox.h"
#include "framework/ui/Shortcuts.h"
#include "map/lollipop/APILollipopSupport.h"
#include "map/screen/WorldMapUIController.h"
#include "map/tours/TutorialMapManager.h"
#include "services/Purchases.h"
#include "services/StandInDialog.h"
#include "services/StandInFiles.h"
#include "store/offers/BoosterSalesManager.h"
#include "store/offers/StoreGiftManager.h"
#include "store/purchases/IAPManager.h"
#include "store/window/BoosterController.h"
#include "store/window/BundleController.h"
#include "store/window/StoreGiftController.h"
#include "support/GameApp.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

namespace {

struct StoreTest : testing::Test {
    PlayerOnMap game;
    // Members are built in this order: the game has to exist before the currency is taken from the
    // data model.
    DataCurrency& currency = DataManager::GetDataModel().currency;

    StoreTest() {
        Reachability::Force(NetworkState::Verified);
        DataManager::GetDataModel().Restaurant(1).SetLevels(9);  // the store has opened, and some boosters
        currency.SetGems(500);
    }
    // Ends with a second of game time, so that the tab has settled before a test looks for its
    // rows.
    void Open(STORE_TYPE tab) {
        UIUtils::OpenStoreTab(1, tab);
        game.Run(1);
    }
    /// Presses the button of the row, from the left.
    template <class Row>
    void TapOn(const char* button, std::size_t row) {
        // Rows count from 0, and at() throws for a row that is not there, so a missing one fails
        // the test instead of tapping elsewhere.
        game.Tap(Scenes::FindAll<Row>().at(row)->Owner().Find(button));
    }
    void TakeBox() {
        // The box needs time to come up before its button can be tapped, and more to go away
        // afterwards.
        game.Run(2);
        game.Tap("btnClaim");
        game.Run(1);
    }
    static std::size_t Boxes() { return Scenes::FindAll<GameRewardController>().size(); }
};

}  // namespace

TEST_F(StoreTest, AVisitBringsWhatIsPaidForAndNothingAfterTheTapOnClose) {
    Open(STORE_TYPE::IAP);
    game.Photo("store-gems.png");
    StoreController::Instance()->ExportJson();
    // The export is read back from the error log and has to be its first entry, so any error
    // logged earlier would break this.
    const auto places = FromJson<std::vector<StoreItemCfg>>(game.TakeErrors().at(0));
    // Asserted, because places[5] is read next.
    ASSERT_EQ(places.size(), 6u);
    EXPECT_EQ(places[5].img, "gems6");
    const auto saving = [](std::size_t row) { return Scenes::FindAll<IAPItem>().at(row)->Owner().Find("saving"); };
    EXPECT_FALSE(saving(0)->IsShown()) << "the others are compared with it";
    EXPECT_EQ(saving(1)->Find("txtSave")->Get<Text>()->Get(), "Save 8%");
    // One answer for each of the two purchases below, in their order.
    services::StandInDialog::Script({"Buy", "Buy"});
    TapOn<IAPItem>("btnBuy", 0);
    game.Run(0.1);
    TakeBox();
    TapOn<IAPItem>("btnBuy", 1);
    game.Run(0.1);
    TakeBox();
    // 60 gems from the first row and 325 from the second make 885, the sum that has to be
    // unchanged after the store closes.
    EXPECT_EQ(currency.Gems(), 500 + 60 + 325);

    // A drag of 500 to the left goes one tab on: from IAP to BUNDLE here, and to BOOSTER with the
    // next one.
    game.Drag({600, 300}, {100, 300}, 0.2);
    game.Run(1);
    EXPECT_EQ(StoreController::Instance()->CurrentTab(), STORE_TYPE::BUNDLE);
    game.Photo("store-bundles.png");
    game.Drag({600, 300}, {100, 300}, 0.2);
    game.Run(1);
    EXPECT_EQ(StoreController::Instance()->CurrentTab(), STORE_TYPE::BOOSTER);
    game.Photo("store-boosters.png");

    // Both buttons are looked up beforehand, so that the three taps follow each other directly.
    const Ref<SceneObject> close = StoreController::Instance()->Owner().Find("btnClose");
    const Ref<SceneObject> buy = Scenes::FindAll<BoosterItem>().at(0)->Owner().Find("btnBuy");
    game.Tap(close);
    game.Tap(close);
    game.Tap(buy);
    // Hiding has to begin between 0.45 and 0.6 seconds after the taps, so the store is still there
    // for a while and must ignore the tap on buy.
    game.Run(0.45);
    EXPECT_FALSE(StoreController::Instance()->IsHiding());
    game.Run(0.15);
    EXPECT_TRUE(StoreController::Instance()->IsHiding());
    EXPECT_EQ(currency.Gems(), 885);
    game.Run(1);
    // After another second the controller is gone, not just hidden.
    EXPECT_FALSE(StoreController::Instance());
    EXPECT_TRUE(IsOpen(UIConstants::UIInfinity));  // for both purchases
    game.Tap("btnClose");
    game.Run(1);
    EXPECT_FALSE(IsOpen(UIConstants::UIInfinity));
}

TEST_F(StoreTest, AFingerThatSlipsStillTaps) {
    Open(STORE_TYPE::BOOSTER);
    const int owned = currency.GetBooster(BOOST_TYPE::LOLLIPOP);
    const auto slip = [this](Vec2 by) {
        // The factor turns the button's position in the scene into the screen coordinates that
        // Drag takes.
        const Vec2 buy = Scenes::FindAll<BoosterItem>().at(0)->Owner().Find("btnBuy")->Position() * 108;
        // The slip is centred on the button: {90, 0} runs from 45 left of it to 45 right of it.
        game.Drag(buy - by * 0.5f, buy + by * 0.5f, 0.1);
        game.Run(1);
    };
    // A slip of 90 buys a pack of three, sideways as well as up or down. At 110 sideways it is a
    // drag: nothing is bought and the tab before opens, so the limit lies between the two.
    slip({90, 0});
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::LOLLIPOP), owned + 3);
    slip({0, 90});
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::LOLLIPOP), owned + 6);
    slip({110, 0});
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::LOLLIPOP), owned + 6);
    EXPECT_EQ(StoreController::Instance()->CurrentTab(), STORE_TYPE::BUNDLE);

    game.Press({0, 300});
    // The finger gets 200 away, more than turned the tab above, but is only 30 from its start when
    // it lets go, so the tab has to stay.
    for (const float x : {200.0f, 30.0f}) game.Move({x, 300});  // and back again
    game.Release();
    EXPECT_EQ(StoreController::Instance()->CurrentTab(), STORE_TYPE::BUNDLE);
}

TEST_F(StoreTest, OpensWithoutPricesWhenThePlatformSellsNothing) {
    IAPManager::Instance()->Owner().Destroy();
    // Lets a frame pass between the end of the old manager and the making of the new one.
    game.Step();
    // An empty list of products. It is written before the purchases are set up anew and the new
    // manager asks for prices, so that no price can be found.
    services::StandInFiles::Write("products", JsonValue::Object());
    services::Purchases::Use(services::Purchases::StandIn());
    GameApp::Add<IAPManager>()->InitProductPrice();
    game.Run(0.1);
    int refreshes = 0;
    // Added after the prices were asked for, so it counts only what opening the store sets off,
    // which has to be one refresh.
    IAPManager::onIAPEvent->Add([&] { ++refreshes; });
    Open(STORE_TYPE::IAP);
    const auto rows = Scenes::FindAll<IAPItem>();
    EXPECT_EQ(rows.size(), 6u);
    for (const Ref<IAPItem>& row : rows) EXPECT_EQ(row->Owner().Find("txtPrice")->Get<Text>()->Get(), "");
    EXPECT_EQ(refreshes, 1);
    game.Photo("store-no-prices.png");
    // Buying without a price has to end in a message rather than in silence.
    TapOn<IAPItem>("btnBuy", 0);
    game.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
}

TEST_F(StoreTest, TwoWinsBringOneGiftHoweverOftenItIsTapped) {
    Open(STORE_TYPE::BUNDLE);
    // No level has been won yet, so this tap must not bring a box.
    game.Tap("btnGift");
    EXPECT_EQ(Boxes(), 0u);
    StoreGiftManager::IncreaseLevelWin();
    StoreGiftManager::IncreaseLevelWin();
    game.Run(1.1);
    game.Photo("store-gift.png");
    const auto press = Scenes::FindAll<StoreGiftController>().at(0)->Owner().GetBelow<Button>();
    // The event is raised twice with no frame between, so the second press comes before anything
    // that waits for the next frame. The gift has to be marked as taken by the first one.
    press->Clicked.Raise();
    press->Clicked.Raise();
    game.Run(0.1);
    EXPECT_EQ(Boxes(), 1u);
    EXPECT_FALSE(press->interactable);
    EXPECT_FALSE(StoreGiftManager::HasReward());
    EXPECT_EQ(game.Find("txtHow")->Get<Text>()->Get(), "Taken. The next one comes tomorrow.");
}

TEST_F(StoreTest, AGiftIsThePlayersAtOnceAndCountedOnceItsBoxIsOpen) {
    // With a single reward in the table the draw has only one outcome, 25 gems.
    GameConfigManager::Instance()->tableStoreCommon.dailyGiftRewards = {
        {{.type = REWARD_TYPE::GEM, .quantity = 25, .weight = 100}}};
    const auto inTopBar = [this] { return game.Find("gemBar/value")->Get<Text>()->Get(); };
    StoreGiftManager::IncreaseLevelWin();
    StoreGiftManager::IncreaseLevelWin();
    Open(STORE_TYPE::BUNDLE);
    game.Tap("btnGift");
    game.Run(2);
    // The data already holds 500 + 25 while the top bar still shows 500: the gift is saved before
    // its box is opened, and the bar follows later.
    EXPECT_EQ(currency.Gems(), 525);
    EXPECT_EQ(inTopBar(), "500");

    // What was paid for before it was tapped comes only now.
    services::StandInDialog::Script({"Buy"});
    IAPManager::Instance()->BuyProduct({.productId = "com.vqz.panderly.whiskpack1",
                                        .rewards = {{{.type = REWARD_TYPE::GEM, .quantity = 60}}},
                                        .price = 1},
                                       {.screen = StoreController::Instance()});
    game.Run(2);
    // Asserted, because the second box is read next. The gift's box is still closed when the
    // purchase brings its own.
    ASSERT_EQ(Boxes(), 2u);
    game.Tap(Scenes::FindAll<GameRewardController>().at(1)->Owner().Find("btnClaim"));
    game.Run(1);
    game.Tap("iconLuckyBox");
    TakeBox();
    EXPECT_EQ(Boxes(), 0u);
    // 525 + 60: opening the gift's box must not add its 25 gems a second time.
    EXPECT_EQ(currency.Gems(), 585);
    // The bar gets a second to catch up, and then shows both gains together.
    game.Run(1);
    EXPECT_EQ(inTopBar(), "585");
}

TEST_F(StoreTest, AnotherBoosterIsOnSaleWhenTheLastSaleIsOver) {
    DataManagerBase& saved = DataManager::GetDataModel().store;
    // A time that cannot be read must count as a sale that is over, or no new sale could ever
    // begin.
    saved.SetString("booster_sales_time", "soon");  // no date
    EXPECT_TRUE(BoosterSalesManager::IsAvailable());
    // Opening the tab has to use up this flag and begin a sale, which is why neither is left
    // afterwards.
    StoreController::boostRecommendTab = true;
    Open(STORE_TYPE::BOOSTER);
    EXPECT_FALSE(BoosterSalesManager::IsAvailable());
    EXPECT_FALSE(*StoreController::boostRecommendTab);
    const auto first = BoosterSalesManager::GetSaleBooster();
    EXPECT_TRUE(first);
    // Four hours are enough to end the sale. The open store then has 2.1 seconds to notice and to
    // choose another booster.
    Clock::SetUtcNow(Clock::UtcNow() + 4 * 3600);
    game.Run(2.1);
    EXPECT_NE(BoosterSalesManager::GetSaleBooster(), first);

    TableStoreCommon& rules = GameConfigManager::Instance()->tableStoreCommon;
    // 180 less 30 percent is 126. 99 less 25 percent is 74.25 and has to come out as the whole
    // number 74.
    const struct { int price, sale, reduced; } cases[] = {{180, 30, 126}, {99, 25, 74}};
    for (const auto& each : cases) {
        rules.rotationalSales = each.sale;
        BoosterItemCfg booster;
        booster.costX3 = each.price;
        EXPECT_EQ(BoosterSalesManager::GetPrice(booster, true), each.reduced);
        // Without a sale the price for three stays as the table has it.
        EXPECT_EQ(BoosterSalesManager::GetPrice(booster, false), each.price);
    }
}

TEST_F(StoreTest, ATourTeachesHowToBuyForFree) {
    DataManagerBase& flags = DataManager::GetDataModel().tutorial;
    // With these two flags the map finds the tour for this booster, which the assertion below
    // makes sure of before the tour is started.
    flags.SetInt("buy_teflon", 0);
    flags.SetInt("cache_teflon", 1);
    TutorialMapManager& tours = *TutorialMapManager::Instance();
    ASSERT_TRUE(tours.CheckHasTutorialByLevel(LocationTutorial::Map));
    tours.ActiveTutorial();
    game.Run(1.5);
    game.Photo("store-tour.png");
    // Looks the row up again on each call, since the same text is compared before and after the
    // purchase.
    const auto price = [] {
        return Scenes::FindAll<BoosterItem>().at(3)->Owner().Find("txtPrice")->Get<Text>()->Get();
    };
    EXPECT_EQ(price(), "Free!");
    const int owned = currency.GetBooster(BOOST_TYPE::TEFLON);
    // Taken once before the first tap, so all four taps hit the same spot even if the button moves
    // or goes away.
    const Vec2 button = GetWorldPos::Of("btnBuyTeflon") * 108;
    for (int tap = 0; tap < 4; ++tap) {
        game.TapAt(button);
        game.Run(0.25);
    }
    // Four quick taps bring one pack of three and cost nothing. After that the price is no longer
    // free.
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::TEFLON), owned + 3);
    EXPECT_EQ(currency.Gems(), 500);
    EXPECT_NE(price(), "Free!");
}

TEST_F(StoreTest, WhatIsTaughtIsSeenOnEachScreen) {
    DataManager::GetDataModel().Restaurant(1).SetLevels(11);
    DataManager::GetDataModel().tutorial.SetInt("buy_flashfry", 0);
    DataManager::GetDataModel().tutorial.SetInt("cache_flashfry", 1);
    game.Resize(1440, 1080);
    ASSERT_TRUE(TutorialMapManager::Instance()->CheckHasTutorialByLevel(LocationTutorial::Map));
    TutorialMapManager::Instance()->ActiveTutorial();
    // The size changes while the tour is running. Ending on the first width also checks the way
    // back from wide to narrow.
    for (const int width : {1440, 2400, 1920, 1440}) {
        game.Resize(width, 1080);
        game.Run(1);
        game.Photo("store-tour-" + std::to_string(width) + ".png");
        const auto card = Scenes::FindAll<BoosterItem>().at(4)->Owner().Corners();
        const Rect view = Scenes::Find<BoosterController>()->Owner().LocalRect();
        // The card's corners are in world space, so they are brought into the space of the view
        // before being compared with its edges.
        const Matrix toView = Scenes::Find<BoosterController>()->Owner().ToWorld().Inverse();
        // Corner 0 is held against the left edge and corner 2 against the right one, each with one
        // unit to spare.
        EXPECT_GE(toView.Apply(card[0]).x, view.x - 1) << width;
        EXPECT_LE(toView.Apply(card[2]).x, view.Max().x + 1) << width;
    }
}

TEST_F(StoreTest, ABoosterCostsGemsOnceItIsReached) {
    const auto inTopBar = [this] { return game.Find("lollipop")->Find("value")->Get<Text>()->Get(); };
    const int collected = APILollipopSupport::Collect();
    Open(STORE_TYPE::BOOSTER);
    EXPECT_EQ(inTopBar(), std::to_string(collected));
    TapOn<BoosterItem>("btnNote", 0);
    game.Run(0.5);
    game.Photo("store-note.png");
    for (const int width : {1440, 2400}) {
        game.Resize(width, 1080);
        // The booster tab comes last, so the rows tapped after the loops are on the open tab.
        for (const STORE_TYPE tab : {STORE_TYPE::IAP, STORE_TYPE::BUNDLE, STORE_TYPE::BOOSTER}) {
            StoreController::Instance()->OpenStoreTab(tab);
            game.Run(1);
            game.Photo("store-" + std::string(NameOf(tab)) + "-" + std::to_string(width) + ".png");
        }
    }
    game.Resize(1920, 1080);
    game.Run(0.1);
    const int owned = currency.GetBooster(BOOST_TYPE::LOLLIPOP);
    TapOn<BoosterItem>("btnBuy", 0);
    // No time has run since the tap, so the boosters are booked at once.
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::LOLLIPOP), owned + 3);
    const int left = currency.Gems();
    // Only that gems were spent is checked, not how many.
    EXPECT_LT(left, 500);
    EXPECT_EQ(inTopBar(), std::to_string(owned + 3));
    // The sixth row is still locked: the tap must leave the gems at what the last purchase left.
    TapOn<BoosterItem>("btnBuy", 5);  // not yet
    game.Run(0.5);
    game.Photo("store-locked.png");
    EXPECT_EQ(currency.Gems(), left);
}

TEST_F(StoreTest, TheMapTellsOfASaleOnce) {
    WorldMapUIController::Instance()->RefreshButtons();  // the store has opened
    game.Run(1.5);
    game.Photos("store-map-note");
    EXPECT_TRUE(game.Find("rectSlider")->IsShown());
    // The note has its turn first, and the gift is looked for four seconds later.
    game.Run(4);
    game.Photo("store-map-gift.png");
    EXPECT_TRUE(game.Find("imgGift")->IsShown());
    BoosterSalesManager::BeginSale();
    game.Run(2.1);
    // Find throws when there is no such object, so the exception shows that the gift has left the
    // map within 2.1 seconds of the sale's beginning.
    EXPECT_THROW(game.Find("imgGift"), std::exception);
}

TEST_F(StoreTest, BundlesOfOtherKindsShowTheirGoodsInTheirOwnWay) {
    const auto make = [](const std::string& xml) {
        const Markup markup = Markup::Parse(xml, "Bundle.xml");
        return Layout::Read("Bundle", markup, {Resources::Styles(), {}})->Make();
    };
    // The parts that both kinds of bundle share. Each kind adds its own place for the goods: a
    // grid of cells or a single text.
    const std::string offer =
        "<text name='txtName'/> <text name='txtPrice'/> <button name='btnBuy'/> <image name='imgIcon'/>";
    const auto normal = make("<canvas><BundleNormalItem/>" + offer + "<hbox name='gridItem'/></canvas>");
    const auto special = make("<canvas><BundleSpecialItem/>" + offer + "<text name='txtRewards'/></canvas>");
    const auto cell = Layout::Read("Cell",
                                   Markup::Parse("<node><RewardItem/><node name='in'><text name='txtRewards'/>"
                                                 "<image name='imgIcon'/></node></node>",
                                                 "Cell.xml"),
                                   {Resources::Styles(), {}});
    for (const std::size_t goods : {2, 3, 4}) {
        BundleItemCfg bundle;
        bundle.imgIcon = "Gem";
        bundle.dataCfg.resize(1);
        bundle.dataCfg[0].rewards.config = {{.type = REWARD_TYPE::GEM, .quantity = 500}, {}, {}, {}};
        // Cuts the four rewards down to the number under test. The 500 gems come first and so are
        // left in each case.
        bundle.dataCfg[0].rewards.config.resize(goods);
        const auto grid = normal->Find("gridItem");
        for (const auto& old : grid->Children()) old->Destroy();
        // The cells of the round before have to be gone before Init adds new ones, or the last
        // child and the first text could be old ones.
        game.Step();
        normal->Get<BundleBase>()->Init(bundle, *cell);
        EXPECT_EQ(grid->GetBelow<Text>()->Get(), "x500");
        const auto last = grid->Child(grid->ChildCount() - 1)->Child(0);
        // With three goods the content of the last cell is shifted by 90. With two or four it
        // stays where it is.
        EXPECT_EQ(last->AnchoredPosition().x, goods == 3 ? 90 : 0) << goods;
        special->Get<BundleBase>()->Init(bundle, *cell);
        EXPECT_EQ(special->Find("txtRewards")->Get<Text>()->Get(), "x500");
    }
}

// Checks when a promoted product takes the place of the usual one, and that the change is not
// undone once its time is over.
TEST(Promotion, ReplacesTheOfferAndStays) {
    GameApp app;
    const struct {
        const char* end;
        bool runs;
    } cases[] = {{"", false}, {"2024/03/07 11:59:59", false}, {"2024/03/07 12:00:01", true}, {"soon", true}};
    for (const auto& each : cases) {
        IAPItemCfg& row = GameConfigManager::Instance()->tableIAP.datas.emplace_back();
        row.productId = "usual", row.promoteId = "promoted", row.promoteExpriedAt = each.end;
        Sales::TakeUpPromotions();
        EXPECT_EQ(row.productId, each.runs ? "promoted" : "usual") << each.end;
        // Now the promotion is over. A row that was changed keeps the promoted product, and one
        // that was not must not change now.
        row.promoteExpriedAt = "2020/01/01 00:00:00";
        Sales::TakeUpPromotions();
        EXPECT_EQ(row.productId, each.runs ? "promoted" : "usual") << "until the tables are loaded again";
    }
}
