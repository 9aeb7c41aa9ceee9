/*
 * Enters the map with real content and checks what the play button leads to, which popups greet
 * the player and what a finished level pays. Saved values that should shape the arrival are set
 * before Enter, because it loads the scene.
 */
#include "map/screen/MapTest.h"

#include "data/level/LevelState.h"
#include "engine/draw/Screen.h"
#include "framework/core/InternetManager.h"
#include "framework/rules/HeartController.h"
#include "map/flow/GameManager.h"
#include "map/screen/MapController.h"
#include "map/screen/WorldMapUIController.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "support/Popups.h"

TEST_F(MapTest, PlayLeadsToTheNextLevel) {
    for (const int width : {1920, 2400, 1440}) {
        Screen::SetSize(width, 1080);
        Enter();
        app.Photo("map-" + std::to_string(width) + ".png");
    }
    app.Tap("btnPlay");
    app.Run(0.1);
    // This tap comes 0.1 seconds after the one that opens the goal. It must not start the level,
    // so the popup is still open half a second later.
    app.Tap("UILevelGoal/btnPlay");  // the second tap of two
    app.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UILevelGoal));
}

TEST_F(MapTest, APresentThatWasNeverClaimedComesFirst) {
    Settings::SetInt("Levels", 14);
    Settings::SetString("migrate_data", R"([{"type": 1, "quantity": 120}])");
    Enter();
    EXPECT_TRUE(IsOpen(UIConstants::UIMigrateData));
    // Asking for the next popup must not push the unclaimed present aside; its button is tapped
    // below.
    MapController::ShowNext();
    app.Run(0.5);
    app.Photo("map-present.png");
    app.Tap("root/btnClaim");
    app.Run(2);
    app.Tap("btnClaim");
    app.Run(1);
    app.TapAt({-900, 500});  // beside the address for questions
    app.Run(0.5);
    EXPECT_TRUE(PopupManager::Instance()->IsNoActivePopup());
    EXPECT_FALSE(GameManager::Instance()->NeedMigrateData());
}

TEST_F(MapTest, WithoutLivesPlayOnlySellsSome) {
    save.currency.SetHeart(0);
    Enter();
    app.Tap("btnPlay");
    app.Run(0.5);
    EXPECT_TRUE(IsOpen(UIConstants::UIBuyHeart));
    EXPECT_FALSE(IsOpen(UIConstants::UILevelGoal));
}

TEST_F(MapTest, TheMarkOfTheKitchenFollowsTheMoney) {
    SetStages(first, {1, 1, 1});
    config.LoadLocalCfg();
    config.tableGlobal.upgradeCfg = {1, 2};
    Enter();
    // Waits 1.1 seconds after the money changes, so the badge has to catch up while the map stays
    // open. Coins alone or gems alone are enough to light it.
    const auto isMarked = [this](int coins, int gems) {
        first.SetCoins(coins);
        save.currency.SetGems(gems);
        app.Run(1.1);
        return app.Find("btnUpgrade")->Child("badge")->IsActive();
    };
    EXPECT_TRUE(isMarked(5000, 0));
    EXPECT_FALSE(isMarked(0, 0));
    EXPECT_TRUE(isMarked(0, 500));
}

TEST_F(MapTest, AfterAReplayANewLevelPaysInFull) {
    first.dataLevelStage.SetInt("1", 1);
    Enter();
    app.Write(1, "DataFile", R"({"levels": [{"classes": [{"gameplay": {"isFinish": 1}}]},
                                            {"classes": [{"gameplay": {"isFinish": 1, "isKey": 1}}]}]})");
    Gameplay::GameplayDataManager::Instance().Dispose(-1);
    LevelState& level = *levelState;
    // Picks the level as a tap on the map would and reports a win without playing it. A replay
    // pays the difference to the best score: 1200 - 1000 = 200. Level 2 has no score yet and pays
    // all 900, which makes 1100, and it alone carries a key.
    const auto win = [&](int number, int bestScore, int coins) {
        WorldMapUIController::Instance()->OnClickBtnLevel(1, number, 1, bestScore);
        level.CurrentLevel = number;
        level.Coin = coins;
        APIManager::OnLevelCompleted(true, coins);
    };
    win(1, 1000, 1200);
    EXPECT_EQ(first.Coins(), 200) << "a replay pays what is better than before";
    win(2, 0, 900);
    EXPECT_EQ(first.Coins(), 1100);
    EXPECT_EQ(first.TotalKeys(), 1);
}

TEST_F(MapTest, WhoLikesTheGameIsLedToItsStorePage) {
    app.Add<InternetManager>();
    Enter();
    // Without a connection the player gets a message and is_rate stays 0; it becomes 1 once the
    // network is verified.
    Reachability::Force(NetworkState::Offline);
    WorldMapUIController::Instance()->OnClickButtonRate(false);
    EXPECT_TRUE(IsOpen(UIConstants::UIMsgBox));
    EXPECT_EQ(save.tutorial.GetInt("is_rate"), 0);
    Reachability::Force(NetworkState::Verified);
    WorldMapUIController::Instance()->OnClickButtonRate(false);
    EXPECT_EQ(save.tutorial.GetInt("is_rate"), 1);
}
