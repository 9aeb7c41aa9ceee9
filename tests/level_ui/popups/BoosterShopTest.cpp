/*
 * Checks that the two booster shops charge the right price, once, and not before the price could
 * be read. The fixture's Open sets the gems, empties the stock of the booster, names it in the
 * level and opens the popup, so a test starts from known numbers. After that the tests tap buttons
 * and compare gems and boosters in the shared currency data.
 */
#include "level_ui/popups/BoosterShop.h"

#include "data/stores/DataManager.h"
#include "framework/ui/Notices.h"
#include "framework/ui/UIConstants.h"
#include "support/LevelApp.h"

struct BoosterShopTest : testing::Test {
    LevelApp app;
    DataCurrency& currency = DataManager::GetDataModel().currency;

    void Open(const char* popup, BOOST_TYPE booster, int gems) {
        currency.SetGems(gems);
        currency.SetBooster(booster, 0);
        app.level.CurrentBuyBoosterPopupType = booster;
        PopupManager::Instance()->OpenPopupWindows(popup);
        app.Run(0.5);
    }
    std::string Price() const { return app.Find("txtPrice")->Get<Text>()->Get(); }
};

TEST_F(BoosterShopTest, SellsAPackOfThreeOnce) {
    Open(UIConstants::UIBuyBooster, BOOST_TYPE::TEFLON, 40);
    // The pack holds three at 12 gems each, so 40 gems leave 4.
    EXPECT_EQ(Price(), "36");
    app.Tap("btnBuy");
    // Goes by position, because the second tap has to land on the same spot while the popup is
    // already closing.
    app.TapAt(app.Find("btnBuy")->Position() * 108);  // a nervous finger
    app.Run(0.5);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::TEFLON), 3);
    EXPECT_EQ(currency.Gems(), 4);
    EXPECT_EQ(GameplayPopupBaseController::Instance()->Kind(), GAMEPLAY_POPUP_TYPE::PAUSE);  // from where it came
}

TEST_F(BoosterShopTest, TakesNothingBeforeThePlayerHasSeenThePrice) {
    // Tells a sale by its effect: the gems start at 100 and drop below that once something is
    // bought.
    const auto buysAfter = [this](double seconds) {
        app.Run(seconds);
        app.Tap("btnBuy");
        return currency.Gems() < 100;
    };
    Open(UIConstants::UIBuyBooster, BOOST_TYPE::TEFLON, 100);
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIBuyBooster);
    EXPECT_FALSE(buysAfter(0.4));
    UIUtils::ShowMsgBox({.message = "OK", .yesText = "OK"});
    app.Run(1);
    app.Tap("btnYes");
    EXPECT_FALSE(buysAfter(0.3)) << "something lay over it until now";
    // The wait starts anew when the message box goes: 0.3 seconds are too few, 0.3 + 0.2 are
    // enough.
    EXPECT_TRUE(buysAfter(0.2));
}

TEST_F(BoosterShopTest, SellsAsManyAsThePlayerLikesAndCanPay) {
    Open(UIConstants::UIBuyBoosterGameplay, BOOST_TYPE::LOLLIPOP, 35);
    // The shop starts at one piece, so taking one away leaves the price at 10.
    app.Tap("btnSub");
    EXPECT_EQ(Price(), "10");
    for (int i = 0; i < 3; ++i) app.Tap("btnAdd");
    // Four pieces cost 40, more than the 35 gems at hand, so the purchase below must fail.
    EXPECT_EQ(Price(), "40");
    app.Photo("booster-shop.png");
    app.Tap("btnBuy");
    app.Run(0.5);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::LOLLIPOP), 0);
    app.Tap("UIMsgBox/btnClose");  // gems are missing
    app.Run(0.5);
    // Three pieces cost 30 and leave 5 gems. The count was still four after the message box
    // closed.
    app.Tap("btnSub");
    app.Tap("btnBuy");
    app.Run(0.5);
    EXPECT_EQ(currency.GetBooster(BOOST_TYPE::LOLLIPOP), 3);
    EXPECT_EQ(currency.Gems(), 5);
}
