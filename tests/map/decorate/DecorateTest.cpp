/*
 * Checks the decoration shop and the question window. Purchases are judged by the restaurant's
 * coins together with the number of stored decorations, so that neither can change without the
 * other being noticed.
 */
#include <gtest/gtest.h>

#include "data/stores/DataManager.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "map/decorate/DecorateController.h"
#include "map/decorate/DecorateConvertController.h"
#include "support/PlayerOnMap.h"

struct DecorateTest : testing::Test {
    PlayerOnMap app;
    DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(1);
    std::size_t Bought(int id) { return restaurant.dataDecorate.Get(id)->datas.size(); }
};

TEST_F(DecorateTest, ADecorationIsBoughtForItsPriceOrNotAtAll) {
    restaurant.SetCoins(1000);
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIDecorate);
    app.Run(1);
    app.Photo("decorate.png");
    app.Tap("btnBuy");
    // The first decoration costs 300 of the 1000 coins, the second 600 of the remaining 700.
    EXPECT_EQ(restaurant.Coins(), 700);
    EXPECT_EQ(Bought(1), 1u);
    app.Tap(app.Find("scrollRect/0")->Child(1));
    app.Run(0.5);
    app.Photo("decorate-second.png");
    app.Tap("btnBuy");
    EXPECT_EQ(restaurant.Coins(), 100);
    app.Run(0.5);
    // Another tap on the second one must neither take coins nor add an entry.
    app.Tap("btnBuy");
    EXPECT_EQ(restaurant.Coins(), 100);
    EXPECT_EQ(Bought(2), 1u);
}

TEST_F(DecorateTest, TheQuestionAnswersOnce) {
    int answers = 0;
    DecorateData lamp;
    lamp.image = "lamp";
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIDecorateConvert,
                                               {.args = DecorateQuestion{lamp, [&answers] { ++answers; }}});
    app.Run(1);
    app.Photo("decorate-question.png");
    app.Tap("btnOk");
    app.Run(1);
    EXPECT_EQ(answers, 1);
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
}
