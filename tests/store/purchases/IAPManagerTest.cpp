/*
 * Takes purchases from the order to the goods, across restarts, delays and saves from the server.
 * The fixture keeps one folder while the app is torn down and built again, so what lies in files
 * outlives the program and what lies in memory does not. Buy orders from a screen that stays open
 * and notes the outcome in `heard`; goods that found no screen wait until EnterMap. Many tests put
 * the store's purchase list back by hand to play a program that ended before it could acknowledge.
 */
#include "store/purchases/IAPManager.h"

#include "backend/client/APIHandler.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/base/Records.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Settings.h"
#include "framework/core/SceneName.h"
#include "framework/ui/GiftBox.h"
#include "services/StandInDialog.h"
#include "services/StandInFiles.h"
#include "services/StandInSettings.h"
#include "store/purchases/PriceTexts.h"
#include "support/GameApp.h"
#include "support/Popups.h"

using services::PurchaseFailure;
using services::StandInDialog;
using services::StandInSettings;
using services::StandInFiles::Read;
using services::StandInFiles::Write;

namespace {

const std::string gems1 = "com.vqz.panderly.whiskpack1", gems2 = "com.vqz.panderly.whiskpack2",
                  beginner = "com.vqz.panderly.stpackdonutbeginner";

/// A game that can be started again on the same device. It has no map until it is entered.
struct IAPManagerTest : testing::Test {
    // Declared before the app, so it is destroyed after it and the files stay usable as long as
    // the app lives.
    TestFolder folder;
    std::optional<GameApp> app;
    std::vector<std::string> heard;

    IAPManagerTest() {
        Restart();
        Currency().SetGems(0);
    }

    // Ends the old app before the new one opens the same data folder. `heard` belongs to the
    // fixture and is not cleared. The short run at the end lets the store answer with its
    // products.
    void Restart() {
        app.reset();
        AppConfig config = TestApp::DefaultConfig();
        config.data = folder / "data";
        app.emplace(config);
        GameConfigManager::Instance()->LoadLocalCfg();
        GameApp::Add<APIHandler>();
        GameApp::Add<IAPManager>()->InitProductPrice();
        app->Run(0.1);
    }
    void EnterMap() {
        app->EnterScene(SceneName::SCENE_MAP);
        app->Run(0.1);
    }

    static DataCurrency& Currency() { return DataManager::GetDataModel().currency; }
    static Sale Gems(const std::string& product, int gems) {
        // The amounts in the tests are chosen to tell sales apart, so a wrong total shows which
        // one went missing or came twice.
        return {.productId = product, .rewards = {{{.type = REWARD_TYPE::GEM, .quantity = gems}}}, .price = 1};
    }
    /// From a screen that stays open.
    void Buy(const Sale& sale, const char* choice = "Buy") {
        // The answer has to wait in the dialog before the order goes out.
        StandInDialog::Script({choice});
        IAPManager::Instance()->BuyProduct(
            sale, {.screen = PopupManager::Instance(),
                   .onBought = [this, id = sale.productId] { heard.push_back(id); },
                   .onFailed = [this](PurchaseFailure why) { heard.push_back(std::string(NameOf(why))); }});
        // Enough for a store that answers at once. With a delay of 1 the order is still open when
        // Buy returns.
        app->Run(0.1);
    }
    // Counts the gift boxes in the scene, one for each sale handed over and not yet claimed.
    static std::size_t Boxes() { return Scenes::FindAll<GameRewardController>().size(); }
};

}  // namespace

TEST_F(IAPManagerTest, WritesPricesAsTheCurrencyHasThem) {
    // In these cases whole amounts have no decimals and at least two digits, so 5 becomes 05;
    // others have two decimals, so 1234.5 becomes 1,234.50. A currency without a sign of its own
    // is written as its code.
    const struct {
        double price;
        const char *currency, *text;
    } cases[] = {
        {4.99, "USD", "$4.99"},    {1234.5, "USD", "$1,234.50"}, {5, "AUD", "$05"},
        {120, "JPY", "\u00A5120"}, {1000, "KRW", "\u20A91,000"}, {0.99, "EUR", "\u20AC0.99"},
        {9, "XXX", "XXX09"},       {12000, "DZD", "DZD12,000"},  {3, "SEK", "kr03"},
    };
    for (const auto& each : cases)
        EXPECT_EQ(IAPUtils::GetPriceText(Decimal(each.price), each.currency), each.text) << each.currency;
}

TEST_F(IAPManagerTest, KnowsPricesOnceAndLearnsMoreWhileItRuns) {
    IAPManager& store = *IAPManager::Instance();
    EXPECT_EQ(store.GetIAPData(gems1).price, "$0.99");
    EXPECT_EQ(store.GetIAPData("unknown").price, "");
    EXPECT_EQ(store.GetIAPData("").price, "");
    // Takes whatever arguments a callback brings, so that the same helper fits success and
    // failure.
    const auto hear = [&](const char* text) { return [this, text](const auto&...) { heard.push_back(text); }; };
    store.IntializeNewProduct(gems1, hear("known"), hear("known"));
    store.IntializeNewProduct("unknown", hear("new"), hear("nobody has it"));
    app->Run(0.1);
    // For a product that is already known neither callback comes, so "known" must not appear.
    EXPECT_EQ(heard, std::vector<std::string>{"nobody has it"});
}

TEST_F(IAPManagerTest, AsksAnEmptyStoreOnlyOnceForAScreenFullOfPrices) {
    // Written before the restart, because the start itself asks for the products.
    Write("products", JsonValue::Object());
    Restart();
    int refreshes = 0;
    IAPManager::onIAPEvent->Add([&] {
        ++refreshes;
        // Asks again from inside the event, as a screen does when it redraws its prices. If each
        // missing price led to a new question, this would never end.
        IAPManager::Instance()->GetIAPData(gems1);
    });
    for (int row = 0; row < 6; ++row) EXPECT_EQ(IAPManager::Instance()->GetIAPData(gems1).price, "");
    EXPECT_EQ(refreshes, 1);
}

TEST_F(IAPManagerTest, AStoreThatWasOutOfReachIsAskedAgain) {
    Write("settings", JsonValue::Object{{"offline", true}});
    Restart();
    IAPManager& store = *IAPManager::Instance();
    EXPECT_EQ(store.GetIAPData(gems1).price, "");
    Buy(Gems(gems1, 60));
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    // The message box is the whole answer; neither onBought nor onFailed is called.
    EXPECT_TRUE(heard.empty());

    StandInSettings::Current().offline = false;
    int refreshes = 0;
    IAPManager::onIAPEvent->Add([&] { ++refreshes; });
    // Six missing prices lead to one new question. Its answer comes during the run, not within
    // these calls.
    for (int row = 0; row < 6; ++row) store.GetIAPData(gems1);  // somebody opens the store
    app->Run(0.1);
    EXPECT_EQ(refreshes, 1);
    EXPECT_EQ(store.GetIAPData(gems1).price, "$0.99");
    Buy(Gems(gems1, 60));
    EXPECT_EQ(Currency().Gems(), 60);
}

TEST_F(IAPManagerTest, EachPurchaseBringsItsOwnAlsoInAnotherOrder) {
    // The first order is answered after a second and the second one at once, so the later order
    // arrives first: 7 gems, then 7 + 60 = 67.
    StandInSettings::Current().delay = 1;
    Buy(Gems(gems1, 60));
    StandInSettings::Current().delay = 0;
    Buy({.productId = beginner,
         .rewards = {{{.type = REWARD_TYPE::GEM, .quantity = 7}}},
         .price = 2,
         .seller = Seller::BeginnerPack,
         .sellerId = 2});
    EXPECT_EQ(Currency().Gems(), 7);
    // Seller and sellerId travel with the sale, so the mark is set for restaurant 2 and not for
    // whatever was ordered first.
    EXPECT_EQ(DataManager::GetDataModel().starterPack.GetInt("buy_st_res2"), 1);
    app->Run(1);
    EXPECT_EQ(Currency().Gems(), 67);
    EXPECT_EQ(heard, (std::vector{beginner, gems1}));
    EXPECT_EQ(Boxes(), 2u);
    EXPECT_EQ(Currency().BuyInAppCount(), 2);
    // The prices 1 and 2 are added up, each with its own sale.
    EXPECT_EQ(Currency().TotalMoneySpent(), 3);
}

TEST_F(IAPManagerTest, WhatWasPaidComesOnceWheneverTheProgramEnds) {
    StandInSettings::Current().purchaseDeferred = true;  // it is paid for, and the program never hears of it
    Buy(Gems(gems1, 66));
    EXPECT_EQ(Currency().Gems(), 0);
    Restart();
    EXPECT_EQ(Currency().Gems(), 0) << "A save from the server could still take its place";
    // Kept as it is before the map hands out the goods, to be put back below.
    const JsonValue unacknowledged = Read("purchases");
    EnterMap();
    EXPECT_EQ(Currency().Gems(), 66);
    EXPECT_EQ(Boxes(), 1u);

    Write("purchases", unacknowledged);  // as if the program had ended before it could say so
    // The first start finds the old purchase again, the second an empty list. Both times the save
    // knows that it was delivered: the list is cleared, but no gems and no box come.
    for (int start = 0; start < 2; ++start) {
        Restart();
        EnterMap();
        EXPECT_EQ(Read("purchases").Items().size(), 0u);
        EXPECT_EQ(Currency().Gems(), 66);
        EXPECT_EQ(Boxes(), 0u);
    }
}

TEST_F(IAPManagerTest, OnANewInstallationTheTablesTellWhatWasBought) {
    // There is no stored sale for either purchase, so the product id is all there is to go by. The
    // tables know the first one, with 150 gems for restaurant 2.
    Write("purchases", ParseJson(R"([{"number": "1", "productId": ")" + beginner + R"("},
                                     {"number": "2", "productId": "nobody.knows"}])"));
    Restart();
    EnterMap();
    EXPECT_EQ(Currency().Gems(), 150);
    EXPECT_EQ(DataManager::GetDataModel().starterPack.GetInt("buy_st_res2"), 1);
    app->Run(2);
    app->Tap("btnClaim");
    app->Run(1);
    // The unknown product logs one error and stays in the list unacknowledged, so it isn't lost.
    // Only the one that was delivered is taken off.
    EXPECT_EQ(app->TakeErrors().size(), 1u);
    ASSERT_EQ(Read("purchases").Items().size(), 1u);
    EXPECT_EQ(Read("purchases").Items()[0]["number"].Text(), "2");
}

TEST_F(IAPManagerTest, ARefusedPurchaseBringsNothing) {
    // Also closes all popups, so that each answer tells only of the purchase just before it.
    const auto boxOpened = [this] {
        const bool isOpen = !PopupManager::Instance()->IsNoActivePopup();
        PopupManager::Instance()->ClearAllPopWindows();
        return isOpen;
    };
    Buy(Gems(gems1, 60), "Close");
    EXPECT_TRUE(boxOpened());
    StandInSettings::Current().purchaseFailure = PurchaseFailure::PaymentDeclined;
    Buy(Gems(gems1, 60));
    EXPECT_FALSE(boxOpened());
    StandInDialog::Script({});
    // Ordered without callbacks, so `heard` keeps just the two refusals from Buy. An unknown
    // product brings a message box, an empty id nothing at all.
    IAPManager::Instance()->BuyProduct(Gems("unknown", 5), {});
    EXPECT_TRUE(boxOpened());
    IAPManager::Instance()->BuyProduct(Gems("", 5), {});
    EXPECT_FALSE(boxOpened());
    EXPECT_EQ(heard, (std::vector<std::string>{"UserCancelled", "PaymentDeclined"}));
    EXPECT_EQ(Currency().Gems(), 0);
}

TEST_F(IAPManagerTest, AnotherTryDoesNotChangeWhatIsStillToCome) {
    StandInSettings::Current().purchaseDeferred = true;
    Buy(Gems(gems1, 66));
    Buy(Gems(gems1, 1));
    // The store refuses the second order while the first is pending. Its single gem must not take
    // the place of the 66 that were noted for the same product.
    EXPECT_EQ(heard, std::vector<std::string>{"ExistingPurchasePending"});
    Restart();
    EnterMap();
    EXPECT_EQ(Currency().Gems(), 66);
}

TEST_F(IAPManagerTest, ADeferredSaleKeepsItsGoodsUntilTheStoreSellsAnew) {
    const auto defer = [this](int gems) {
        StandInSettings::Current().purchaseDeferred = true;
        Buy(Gems(gems1, gems));
    };
    defer(66);
    // No run follows, so the order for 1 gem is sent but its refusal is never heard. The 66 must
    // still be what comes after the restart.
    IAPManager::Instance()->BuyProduct(Gems(gems1, 1));  // and the program ends before the store can refuse
    Restart();
    EnterMap();
    EXPECT_EQ(Currency().Gems(), 66);

    defer(30);
    // Empties the store's list, so the 30 gems were never paid for. The next order for the same
    // product is then a new one.
    Write("purchases", JsonValue::List());  // it wasn't approved
    Restart();
    defer(4);
    Restart();
    EnterMap();
    // 66 + 4. The 30 left over from the order that fell through are replaced, neither added nor
    // given in place of the 4.
    EXPECT_EQ(Currency().Gems(), 70);
}

TEST_F(IAPManagerTest, ASaveFromTheServerNeitherTakesNorDoublesWhatWasPaid) {
    // Builds a server's save from the stored texts of the currency and the store data, which is
    // enough to bring back an earlier state.
    const auto save = [] {
        return ToText(
            JsonValue::Object{{"cr_i", Settings::GetString("cr_i")}, {"store_i", Settings::GetString("store_i")}});
    };
    Currency().SetGems(5);
    DataManager::GetDataModel().store.SetInt("level_win", 1);
    const std::string without = save();
    StandInSettings::Current().purchaseDeferred = true;
    Buy(Gems(gems1, 60));
    const JsonValue unacknowledged = Read("purchases");
    Restart();
    EnterMap();
    const std::string with = save();
    // The save without the purchase has 5 gems and still gets the 60; the one with it has 65
    // already and gets nothing more. Both must end at 65 with an empty list.
    for (const std::string& servers : {without, with}) {
        Write("purchases", unacknowledged);  // the program has ended in between
        Restart();
        // Comes before EnterMap, because goods handed out earlier would be overwritten by the
        // save.
        EXPECT_TRUE(DataSyncUtils::SaveData(servers));
        EnterMap();
        EXPECT_EQ(Currency().Gems(), 65);
        EXPECT_EQ(Read("purchases").Items().size(), 0u);
        app->TakeErrors();  // the log tells of the wipe
    }
}

TEST_F(IAPManagerTest, ADoubleTapOnAnOfferThatNoTableHasBringsBoth) {
    const std::string offer = "com.vqz.panderly.specialoffer1";
    // No table has this product, so the store must be asked for it before it can be bought.
    IAPManager::Instance()->IntializeNewProduct(offer);
    app->Run(0.1);
    // Keeps the first order open while the second one goes out, as with a quick double tap.
    StandInSettings::Current().delay = 1;
    Sale sale = Gems(offer, 80);
    sale.seller = Seller::EventOffer, sale.sellerId = 7;
    Buy(sale);
    Buy(sale);
    EnterMap();
    app->Run(3);
    // The gems are 80 before the first claim and 160 after it, so the second sale waits until the
    // first box has been claimed.
    for (const int gems : {80, 160}) {
        EXPECT_EQ(Currency().Gems(), gems);
        app->Tap("btnClaim");
        app->Run(3);
    }
    EXPECT_EQ(Read("purchases").Items().size(), 0u);
}

TEST_F(IAPManagerTest, WhatWaitsIsNotPaidForAgain) {
    StandInDialog::Script({"Buy"});
    IAPManager::Instance()->BuyProduct(Gems(gems1, 66));  // its screen has gone, and there is no map
    app->Run(0.1);
    EXPECT_EQ(Currency().Gems(), 0);
    Buy(Gems(gems1, 1), "Buy");
    // The second order brings the waiting 66 gems instead of its own one, and the count of
    // purchases stays at 1. Its screen still hears that it was bought.
    EXPECT_EQ(Currency().Gems(), 66);
    EXPECT_EQ(heard, std::vector<std::string>{gems1});
    EXPECT_EQ(Currency().BuyInAppCount(), 1);
}

TEST_F(IAPManagerTest, AnOfferIsMarkedBeforeItsGoodsAreSaved) {
    Sale sale = Gems(gems1, 60);
    sale.seller = Seller::EventOffer, sale.sellerId = 7;
    // Holds back the writes until the block ends, so inside it the file on disk is what a program
    // ending at this moment would leave behind.
    Settings::Together([&] {  // nothing of the player's reaches the file yet
        Sales::HandOver(sale);
        // The write-ahead log is copied too, as fresh writes may not have reached the main file
        // yet. The copy is opened in place of the live database, which is still in use.
        for (const char* file : {"device.db", "device.db-wal"})
            std::filesystem::copy(folder / "data" / file, folder / file);
        SettingsStore device;
        device.Open(folder / "device.db");
        // The mark is on disk while the gems are not. An end right here could not leave the goods
        // saved with the offer still unmarked.
        EXPECT_EQ(device.GetInt("eventpopup_buy"), 7);
    });
}
