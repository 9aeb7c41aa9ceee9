/*
 * Shows the top bar over the kitchen and checks what it displays while coins, gems and lives
 * change and rewards fly towards it. Open() builds the starting state that the tests rely on, such
 * as 86 gems, and hands out the one bar. The stored value and the shown number differ for a while,
 * since a number counts towards its value and a reward is added only on arrival. The tests
 * therefore look both during the movement and after it.
 */
#include "framework/ui/TopbarMap.h"

#include "engine/draw/Screen.h"
#include "engine/scene/Scenes.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/RulesTest.h"
#include "framework/ui/EffectUtils.h"
#include "framework/ui/UITopbarManager.h"
#include "level_ui/rewards/RewardEffectController.h"

struct TopbarMapTest : RulesTest {
    TopbarMap& Open() {
        app.Open("test/Kitchen");
        config.tableStore.heartCfg.durationRestore = 1800;
        first.SetCoins(1240);
        save.currency.SetGems(86);
        // The instance is taken only after the bar has been shown, because the result is
        // dereferenced at once.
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

TEST_F(TopbarMapTest, ABarStaysAtTheEdgeWhenTheWindowChangesItsShape) {
    const TopbarMap& bar = Open();
    for (const int width : {1920, 1440, 2400}) {
        // Only the width changes. The step that follows lets the layout adapt before the place of
        // the heart is read.
        Screen::SetSize(width, 1080);
        app.Step();
        // Measured in pixels of the current window, so that the same range of 0 to 100 holds for
        // all three shapes.
        const float edge = Screen::ToPixels(bar.imgHeart->Corners()[0]).x;
        EXPECT_GE(edge, 0) << width;
        EXPECT_LT(edge, 100) << width;
    }
}

TEST_F(TopbarMapTest, UnlimitedLivesCountDownInPlaceOfTheOthers) {
    const TopbarMap& bar = Open();
    config.tableStore.heartCfg.limitInfinity = 7200;
    // 5400 s are an hour and a half. After 1.1 s a little less is left, and the minutes are cut
    // rather than rounded, hence 01h:29.
    HeartController::SetTimeInfinity(5400);
    app.Run(1.1);
    app.Photo("topbar-unlimited.png");
    EXPECT_EQ(Shown("txtCountInfinity"), "01h:29");
    EXPECT_FALSE(bar.Owner().Find("groupHeartNormal")->IsShown());
    // One second is left, so after 2.1 s it has run out and the ordinary lives are back.
    HeartController::SetTimeInfinity(1);
    app.Run(2.1);
    EXPECT_TRUE(bar.Owner().Find("groupHeartNormal")->IsShown());
    EXPECT_EQ(save.currency.GetString("KeyTimeInfinity"), "");
}

TEST_F(TopbarMapTest, ARewardIsCountedWhenItArrives) {
    TopbarMap& bar = Open();
    // The reward aims at the gem icon and adds its amount itself. While it is in the air the bar
    // still shows 86; after the arrival it shows 86 + 14 = 100, and the flying object is gone.
    EffectUtils::CreatOneItemCollect(app.Find("burger"),
                                     {.rewardItem = {.type = REWARD_TYPE::GEM, .quantity = 14, .icon = "Gem"},
                                      .endPoint = &bar.iconGem->Owner(),
                                      .isAddReward = true});
    app.Run(0.8);
    app.Photo("reward-flies.png");
    EXPECT_EQ(Shown("gemBar/value"), "86");
    app.Run(2.4);
    EXPECT_EQ(Shown("gemBar/value"), "100");
    EXPECT_FALSE(Scenes::Find<OneItemReward>());
}

TEST_F(TopbarMapTest, GemsThatArriveShortlyAfterOthersLeaveTheNumberAsLargeAsItWas) {
    TopbarMap& bar = Open();
    for (int i = 0; i < 2; ++i) {
        bar.CollectGems(app.Find("burger"), {.type = REWARD_TYPE::GEM, .quantity = 2});
        // The second gems follow after 0.2 s, so their effect on the number can overlap with the
        // first. If it took the enlarged scale as the normal one, the number would stay too large.
        app.Run(0.2);
    }
    app.Run(3);
    EXPECT_EQ(app.Find("gemBar/value")->Scale().x, 1);
}

TEST_F(TopbarMapTest, ANumberThatChangesAgainCountsOnFromWhatItShows) {
    Open();
    save.currency.AddGem(-40, {}, true);
    // The number is now on its way from 86 to 46. The second change leads to 6, but the next step
    // still shows the same text: counting goes on from there and doesn't jump to 46 first.
    app.Run(0.5);
    const std::string between = Shown("gemBar/value");
    save.currency.AddGem(-40, {}, true);
    app.Step();
    EXPECT_EQ(Shown("gemBar/value"), between);
    app.Run(1.1);
    EXPECT_EQ(Shown("gemBar/value"), "6");
}

TEST_F(TopbarMapTest, ARewardMayFlyAlongACurve) {
    const TopbarMap& bar = Open();
    app.Run(0.1);
    const Vec2 from = app.Find("burger")->Position(), to = bar.iconGem->Owner().Position();
    bool hasArrived = false;
    RewardEffectController::Create(
        {.type = REWARD_TYPE::GEM, .quantity = 14}, [&] { hasArrived = true; }, from, to, {-2, 0.2f}, 0.2f, 1.1f);
    const auto reward = app.Find("reward");
    app.Run(0.5);
    // On a straight way x would stay between the two ends. Being left of both shows that the
    // offset of -2 bends the way.
    EXPECT_LT(reward->Position().x, std::min(from.x, to.x));
    EXPECT_FALSE(hasArrived);
    app.Run(0.6);
    EXPECT_TRUE(hasArrived);
    // On arrival the callback is called while the object still exists at its target; it goes away
    // a little later.
    EXPECT_NEAR(reward->Position().x, to.x, 0.01f);
    app.Run(0.3);
    EXPECT_FALSE(reward);

    // Both ends are the same point, so the way has no length, yet the offset doesn't vanish: {1,
    // 1} still gives {0.1, 0.1}. The field is static and keeps this value after the test.
    RewardEffectController::deltaP1 = {1, 1};
    EXPECT_EQ(RewardEffectController::ControlPoint({}, {}), Vec2(0.1f, 0.1f)) << "however short the way";
}
