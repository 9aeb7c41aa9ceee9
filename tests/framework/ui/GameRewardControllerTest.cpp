/*
 * Checks the gift box from its creation through opening to the claim, by tapping in a simulated
 * app. Rewards are credited either when the box is made or not before the claim, depending on the
 * options. The tests compare the texts of the reward cells, the gem balance and the number of
 * claim callbacks. The last test takes pictures for several reward counts and screen widths.
 */
#include "framework/ui/GameRewardController.h"

#include "engine/scene/Scenes.h"
#include "framework/rules/RulesTest.h"
#include "framework/ui/GiftBox.h"

struct GiftBoxTest : RulesTest {
    // Starting from zero gems makes a double credit show up in the balance.
    GiftBoxTest() { save.currency.SetGems(0); }
    int claimed = 0;
    GiftBoxOptions options{.onClaimCb = [this] { ++claimed; }, .addImmediately = true};

    // Joins the cell texts with a space after each, so an empty result means that no cell is there
    // yet.
    std::string Cells() const {
        std::string all;
        for (const auto& cell : Scenes::FindAll<RewardItem>()) all += cell->Owner().GetBelow<Text>()->Get() + " ";
        return all;
    }
};

TEST_F(GiftBoxTest, ATapOpensItAndTheRewardsAreClaimedOnce) {
    app.Open("test/Kitchen");
    // Six rewards give five cells: the first one's key gets its own x2, the decoration and the
    // zero coins get none, and 5400 s of hearts read 1h30m.
    UIUtils::CreateGiftBox({{{.type = REWARD_TYPE::GEM, .quantity = 5, .key = 2},
                             {.type = REWARD_TYPE::DECORATE, .quantity = 1},
                             {.type = REWARD_TYPE::COIN, .quantity = 120, .resId = 1},
                             {.type = REWARD_TYPE::LOLLIPOP, .quantity = 3},
                             {.type = REWARD_TYPE::COIN, .quantity = 0},
                             {.type = REWARD_TYPE::HEART, .quantity = 5400}}},
                           options);
    EXPECT_EQ(save.currency.Gems(), 5);
    app.Run(1.2);
    app.Photo("gift-closed.png");
    EXPECT_EQ(Cells(), "");
    app.TapAt({0, 0});
    app.Run(1);
    app.Photo("gift-open.png");
    EXPECT_EQ(Cells(), "x5 x2 x120 x3 1h30m ");
    app.TapAt({-700, 400});
    app.Run(0.5);
    // The factor turns the world position into the units TapAt takes. It is read once, so both
    // taps hit the same spot even if the button moves or goes.
    const Vec2 claim = app.Find("btnClaim")->Position() * 108;
    app.TapAt(claim);
    app.TapAt(claim);
    app.Run(0.2);
    // The callback comes with a delay, between 0.2 and 0.5 s after the tap, and once for both
    // taps.
    EXPECT_EQ(claimed, 0);
    app.Run(0.3);
    EXPECT_EQ(claimed, 1);
    EXPECT_FALSE(Scenes::Find<GameRewardController>());
    EXPECT_EQ(save.currency.Gems(), 5);
}

TEST_F(GiftBoxTest, ItMayOpenByItselfAndGoUnclaimed) {
    options.autoPlay = true;
    options.addImmediately = false;
    UIUtils::CreateGiftBox({{{.type = REWARD_TYPE::GEM, .quantity = 5}}}, options);
    app.Run(0.5);
    // A tap beside the box doesn't open it early; it still opens by itself a little later.
    app.TapAt({-700, 400});
    app.Run(0.2);
    EXPECT_EQ(Cells(), "");
    app.Run(0.5);
    EXPECT_EQ(Cells(), "x5 ");
    // Clearing is not claiming: no callback comes, and with addImmediately off the gems are not
    // credited.
    UIUtils::ClearAllGiftBox();
    app.Run(1);
    EXPECT_EQ(claimed, 0);
    EXPECT_EQ(save.currency.Gems(), 0);
}

TEST_F(GiftBoxTest, WhoCantWaitOpensItOnce) {
    options.autoPlay = true;
    UIUtils::CreateGiftBox({{{.type = REWARD_TYPE::GEM, .quantity = 5}}}, options);
    app.Run(0.5);
    // Opened by hand before it opens by itself. The automatic opening must not follow as a second
    // one.
    app.Tap("iconLuckyBox");
    app.Run(0.3);
    app.Tap("btnClaim");
    app.Run(2);
    EXPECT_EQ(claimed, 1);
    EXPECT_FALSE(Scenes::Find<GameRewardController>());
}

TEST(GiftBoxPhotos, AllKindsOfRewardsOnAllScreens) {
    for (const int width : {1440, 2400}) {
        AppConfig screen = TestApp::DefaultConfig();
        screen.width = width;
        GameApp app(screen);
        app.Open("test/Kitchen");
        GameRewards rewards;
        for (const auto& [type, name] : EnumNames<REWARD_TYPE>())
            if (type != REWARD_TYPE::COIN) rewards.config.push_back({.type = type, .quantity = 12});
        // The counts go down because the same list is cut for each box; growing it again would add
        // default rewards.
        for (const std::size_t count : {11u, 9u, 5u, 2u, 1u}) {
            rewards.config.resize(count);
            UIUtils::CreateGiftBox(rewards, {.autoPlay = true});
            app.Run(2);
            app.Photo("gift-" + std::to_string(width) + "-" + std::to_string(count) + ".png");
            app.Tap("btnClaim");
            app.Run(1);
        }
    }
}
