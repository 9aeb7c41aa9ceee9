#include <gtest/gtest.h>

#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "level_ui/goal/EnterLevel.h"
#include "map/flow/SceneName.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/level/GameplayManager.h"
#include "support/Packs.h"
#include "support/TestApp.h"

namespace {

/// In the third restaurant, where ice cream melts and tea spills.
struct FrostyCorner : testing::Test {
    TestApp app;
    const LevelState& level = *GameplayManager::Level;

    FrostyCorner() {
        Reachability::Force(NetworkState::Offline);
        Scenes::Load(SceneName::SCENE_DOWNLOAD_DATA);
        AwaitLevel();
        InstallRestaurant(3);
        GameplayManager::Instance()->OnQuitGameplay();
        app.Run(5);
    }
    void AwaitLevel() {
        for (int second = 0; second < 30 && !level.LevelStarted; ++second) app.Run(1);
        app.TakeErrors();  // there is no server
    }
    void Enter(int number, int stage) {
        EnterLevel(3, number, stage);
        AwaitLevel();
        ASSERT_TRUE(level.LevelStarted);
        app.Run(2);  // the kitchen presents itself
    }
    HierachyItem& Get(const char* name) { return *RestaurantController::Instance()->TryGetHierachyItem(name); }
    std::string StateOf(const char* name, int part = 0) { return Get(name).GetPart(part).AnimationName(); }
    void Tap(const std::string& name, int part = 0) {
        const auto& go = Get(name.c_str()).GetPart(part).go_s;
        app.TapAt(go->Child(go->ChildCount() - 1)->Position() * 108);
        app.Run(0.4);
    }
    /// The first one that is there, in that state if one is named. Says whether there is one.
    bool TapReady(const char* name, const std::string& state = "") {
        const HierachyItemPart* part = Get(name).FindActive(true, {state});
        if (part) Tap(name, part->SiblingIndex);
        return part;
    }
    /// What the least patient customer still waits for.
    static std::string NextOrder() {
        for (const OrderFoodPanel* bubble : CustomersManager::Instance()->CurrentOrderedActiveBubbles())
            for (const auto& slot : bubble->Owner().Find("dishes")->Children())
                if (slot->IsActive() && !slot->Child(0)->IsActive()) return slot->Child(slot->ChildCount() - 1)->Name();
        return "";
    }
    /// One step towards it, as a player would who reads the orders first.
    void WorkOn(const std::string& dish) {
        if (TapReady("shaker", "ready")) return;
        if (dish == "tea" || dish == "shaved_ice") {
            if (!TapReady(dish.c_str())) TapReady(dish == "tea" ? "shaker" : "mill", "idle");
        } else if (!dish.empty() && !TapReady("icecream", dish)) {
            std::istringstream ingredients(dish);
            for (std::string each; std::getline(ingredients, each, '+');) Tap(each);
        }
        app.Run(0.1);
    }
};

}  // namespace

TEST_F(FrostyCorner, EachScoopCoolsTheIceCreamAgain) {
    Enter(9, 1);
    Tap("cone"), Tap("strawberry");
    EXPECT_EQ(StateOf("icecream"), "cone+strawberry");
    app.Run(7);
    app.Photo("ice-melting.png");
    Tap("vanilla");
    EXPECT_EQ(StateOf("icecream"), "cone+vanilla+strawberry");
    app.Run(7);
    EXPECT_EQ(StateOf("icecream"), "cone+vanilla+strawberry") << "9 s from the last scoop on";
    app.Run(4);
    EXPECT_EQ(StateOf("icecream"), "melted");
}

TEST_F(FrostyCorner, WhoReadsTheOrdersWins) {
    APIManager::SetFinishedTutorial(3, 9, 1);
    Enter(9, 1);
    for (int turn = 0; turn < 900 && level.LevelStarted; ++turn) {
        if (turn == 30) app.Photo("ice-busy.png");
        WorkOn(NextOrder());
    }
    EXPECT_EQ(level.PreviousGameplayState, PREVIOUS_GAMEPLAY_STATE::WON);
}

TEST_F(FrostyCorner, TeaSpillsUnlessTheShakerIsStoppedInTime) {
    Enter(6, 2);
    Tap("shaker");
    app.Run(5.8);
    EXPECT_EQ(StateOf("shaker"), "ready");
    app.Run(5);
    EXPECT_EQ(StateOf("shaker"), "spilled");
    app.Photo("ice-spilled.png");
    Tap("shaker"), Tap("shaker");
    app.Run(1);
    EXPECT_EQ(StateOf("shaker"), "idle") << "it was wiped up";

    Tap("shaker");
    app.Run(6);
    Tap("shaker");
    EXPECT_EQ(Get("tea").ActiveCount(), 1);
    app.Run(1);
    Tap("shaker");
    EXPECT_EQ(StateOf("shaker"), "idle") << "there is no room for another one";
}
