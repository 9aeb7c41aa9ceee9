/*
 * Checks the top bar of the map with a purse of 1240 coins and 86 gems: entering the store hides
 * the hearts and leaving it brings them back, and a flying reward is added to the amount on
 * display when it arrives.
 */
#include "map/topbar/TopbarMap.h"

#include "engine/scene/Scenes.h"
#include "framework/rules/RulesTest.h"
#include "framework/ui/EffectUtils.h"
#include "framework/ui/UITopbarManager.h"

struct TopbarMapTest : RulesTest {
    TopbarMap& Open() {
        app.Open("test/Kitchen");
        first.SetCoins(1240);
        save.currency.SetGems(86);
        UITopbarManager::Instance()->ShowTopbarMap();
        return *TopbarMap::Instance();
    }
    std::string Shown(const char* value) const { return app.Find(value)->Get<Text>()->Get(); }
};

TEST_F(TopbarMapTest, TheStoreShowsBoostersInPlaceOfCoinsAndLives) {
    TopbarMap& bar = Open();
    save.currency.SetHeart(3);
    app.Run(1.1);
    app.Photo("topbar.png");
    EXPECT_TRUE(bar.imgHeart->IsShown());
    bar.ShowTopBarShop();
    app.Photo("topbar-store.png");
    EXPECT_FALSE(bar.imgHeart->IsShown());
    EXPECT_EQ(Shown("happyHour/value"), "3");
    bar.HideTopBarShop();
    EXPECT_TRUE(bar.imgHeart->IsShown());
    EXPECT_FALSE(bar.Owner().Find("allBoostBar")->IsShown());
}

TEST_F(TopbarMapTest, ARewardIsCountedWhenItArrives) {
    TopbarMap& bar = Open();
    EffectUtils::CreatOneItemCollect(app.Find("burger"),
                                     {.rewardItem = {.type = REWARD_TYPE::GEM, .quantity = 14, .icon = "Gem"},
                                      .endPoint = &bar.iconGem->Owner(),
                                      .isAddReward = true});
    // After 0.8 seconds the reward is still on its way and the bar shows the old 86. By 3.2
    // seconds it has arrived, 86 + 14 = 100, and the flying object must be gone from the scene.
    app.Run(0.8);
    app.Photo("reward-flies.png");
    EXPECT_EQ(Shown("gemBar/value"), "86");
    app.Run(2.4);
    EXPECT_EQ(Shown("gemBar/value"), "100");
    EXPECT_FALSE(Scenes::Find<OneItemReward>());
}
