/*
 * Plays the first level by taps on the screen: once to a win, once to a loss and a new try, and
 * once for a burger tapped just as an order appears. The fixture gets through the lessons when it
 * is built, and CookAndServe strings together TapFood calls that take one item a step further. The
 * tests run the game until the level state reports the end they want, then compare its counters
 * with what DataManager holds.
 */
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "engine/scene/Scenes.h"
#include "framework/core/SceneName.h"
#include "simulation/customers/OrderFoodPanel.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "support/InstalledGame.h"
#include "support/Lessons.h"
#include "support/Popups.h"

namespace {

/// A new player in the first level, who does everything by taps on the screen.
struct WholeLevelTest : testing::Test {
    InstalledGame app;
    // Bound to a member of app, so app must stay declared before it.
    const LevelState& level = app.level;

    WholeLevelTest() { FollowLessons(app); }

    /// The first one that is ready.
    void TapFood(const char* name, const std::string& state = "") {
        FollowLessons(app);
        const HierachyItem& food = *RestaurantController::Instance()->TryGetHierachyItem(name);
        const HierachyItemPart* part = food.FindActive(true, {state});
        // Nothing in that state is an ordinary case: the call then ends without a tap and without
        // the 0.4 seconds below.
        if (!part) return;
        app.TapAt(part->go_s->Child(part->go_s->ChildCount() - 1)->Position() * 108);
        app.Run(0.4);
    }
    // Callers repeat this, since what one round puts on the stove is ready only for a later one.
    void CookAndServe() {
        TapFood("beef");
        TapFood("bun");
        TapFood("patty", "cooked");
        TapFood("burger", "bun+beef");
    }
};

}  // namespace

TEST_F(WholeLevelTest, IsWonByCookingAndServing) {
    const int coins = DataManager::GetDataModel().Restaurant(1).Coins();
    // The limit of 100 turns makes a level that never ends fail at the checks below instead of
    // hanging.
    for (int turn = 0; turn < 100 && level.LevelStarted; ++turn) {
        CookAndServe();
        if (turn != 12) continue;
        app.Photos("level-busy");
        // The restaurant has sounds of its own.
        for (const char* name : {"GP_Music_Bg_GamePlay", "GP_RestAmbience", "GP_slap"})
            EXPECT_TRUE(Scenes::FindObject(name)) << name;
    }
    EXPECT_EQ(level.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::WON);
    EXPECT_EQ(level.ServedCusNumber, 6);
    // Compared with the coins from before the level, so the level's earnings must have been added
    // exactly once.
    EXPECT_EQ(DataManager::GetDataModel().Restaurant(1).Coins(), coins + level.Coin);
    EXPECT_EQ(DataManager::Instance()->GetLevelStage(1, 1), 1);
    app.Run(4);
    app.Tap("btnGreat");
    app.Run(8);
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
}

TEST_F(WholeLevelTest, IsLostWhenNobodyIsServedAndCanBeTriedAgain) {
    for (int second = 0; second < 600 && !IsOpen(UIConstants::UINeedMoreCustomer); ++second) {
        FollowLessons(app);
        app.Run(1);
    }
    FollowLessons(app);
    app.Run(1);
    app.Tap("btnClose");
    app.Run(2);
    EXPECT_EQ(level.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::NOT_ENOUGH_COINS);
    EXPECT_EQ(DataManager::GetDataModel().currency.Heart(), 4);

    app.Tap("btnRetry");
    app.Run(1);
    for (int turn = 0; turn < 20; ++turn) CookAndServe();
    EXPECT_GT(level.ServedCusNumber, 0);
    EXPECT_FALSE(IsOpen(UIConstants::UIGameLose));
}

TEST_F(WholeLevelTest, ABurgerIsServedToWhoOrdersItBetweenTwoQuickTaps) {
    // Counts the active customers whose panel says yes to the given question; the && keeps
    // inactive ones from being asked.
    const auto orders = [](bool (OrderFoodPanel::*is)() const) {
        int count = 0;
        for (const auto& customer : GameplayHierachyManager::Instance()->CustomersFather()->Children())
            count += customer->IsActive() && (*customer->GetBelow<OrderFoodPanel>().*is)();
        return count;
    };
    const HierachyItem& burger = *RestaurantController::Instance()->TryGetHierachyItem("burger");
    const SpineState ready{"bun+beef"};
    while (!burger.FindActive(true, ready) || orders(&OrderFoodPanel::IsWaiting) > 0) {
        ASSERT_TRUE(level.LevelStarted) << "there was no quiet moment";
        TapFood("beef");
        TapFood("bun");
        TapFood("patty", "cooked");
        // A finished burger is tapped only while a bubble is open; otherwise it stays, and the
        // loop can end with one in hand.
        if (orders(&OrderFoodPanel::IsActiveBubble) > 0) TapFood("burger", "bun+beef");
        // TapFood may return without running the game, so this step keeps time moving.
        app.Step();
    }
    // A bubble opens between the two taps.
    while (orders(&OrderFoodPanel::IsWaiting) == 0) app.Step();
    // The first tap serves nobody but lasts until the bubble is active; the second one serves, so
    // both together add one.
    const int served = level.ServedFoodNumber;
    TapFood("burger", "bun+beef");
    EXPECT_EQ(orders(&OrderFoodPanel::IsActiveBubble), 1);
    TapFood("burger", "bun+beef");
    EXPECT_EQ(level.ServedFoodNumber, served + 1);
}
