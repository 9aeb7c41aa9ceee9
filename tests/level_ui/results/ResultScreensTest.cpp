/*
 * Opens the screens that follow a level, for a win, a loss and an endless run, and checks what
 * they show and pay. The fixture sets up network, ads, stages and a lucky table with a certain
 * outcome, and tests then change the shared level state before opening a popup. Rewards are
 * checked in the saved data as well as on screen, since they must be there even if the player
 * never sees the screen.
 */
#include <algorithm>

#include "backend/event/APIEventManager.h"
#include "backend/scores/APIHighScoreManager.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Settings.h"
#include "framework/core/InternetManager.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/results/UIGameWin.h"
#include "services/StandInDialog.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/progress/APILevelSupport.h"
#include "store/ads/IronSourceController.h"
#include "support/LevelApp.h"

struct ResultScreens : testing::Test {
    LevelApp app;
    LevelState& level = *levelState;

    ResultScreens() {
        app.Add<InternetManager>();
        Reachability::Force(NetworkState::Verified);
        IronSourceController::Instance()->DoInit();
        // Three stages for this map together with class 3 below make the level the last stage, the
        // case that brings a present. A test that wants none sets another class.
        APIItemMapSupport::GetConfigureMap({{.id_map = 1, .num_stage = 3}});
        // With a single entry the draw can bring nothing but 7 gems.
        GameConfigManager::Instance()->tableLucky.rewards = {
            {{.type = REWARD_TYPE::GEM, .quantity = 7, .weight = 100}}};
        level.CurrentLevel = 7;
        level.CurrentClass = 3;
        app.Run(0.1);
    }
    void Open(const char* popup) {
        PopupManager::Instance()->OpenPopupWindows(popup);
        // Five seconds let the screen play to its end. Tests about haste open the popup themselves
        // and wait less.
        app.Run(5);
    }
    std::string Text(const std::string& name) const { return app.Find(name)->Get<engine::Text>()->Get(); }
    static bool IsShown(const char* name) { return bool(Scenes::FindObject(name)); }
};

TEST_F(ResultScreens, AVideoDoublesTheCoinsOfAFirstWinOnce) {
    DataRestaurant& restaurant = DataManager::GetDataModel().Restaurant(1);
    restaurant.SetCoins(900);  // those of the level are there already
    level.Coin = 900;
    level.CurrentClass = 1;
    Open(UIConstants::UIGameWin);
    EXPECT_EQ(Text("txtCoinEarn"), "+900");
    // Two rewards are ready, so a second tap that got through would be paid and seen in the sum.
    services::StandInDialog::Script({"Reward", "Reward"});
    const Vec2 video = app.Find("btnAds")->Position() * 108;
    app.TapAt(video);
    app.TapAt(video);
    app.Run(0.6);
    app.Photo("level-doubled.png");
    app.Run(4);
    EXPECT_EQ(Text("txtCoinEarn"), "+1800");
    app.Photo("level-won.png");
    // 900 from the level and 900 from the video. Paid twice it would be 2700.
    EXPECT_EQ(restaurant.Coins(), 1800);
    EXPECT_FALSE(IsShown("btnAds"));
    // The default is 1, so 0 proves that the value was really written.
    EXPECT_EQ(Settings::GetInt("RewardDoubleCoinCountWin", 1), 0);
}

TEST_F(ResultScreens, TheLastStageBringsAPresent) {
    const int gems = DataManager::GetDataModel().currency.Gems();
    // The present is booked when the level ends, before any screen is open. Opening the screen
    // must not add another 7 gems, as the last check shows.
    APIManager::OnLevelCompleted(true, 0);
    EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), gems + 7) << "the game may end before it is shown";
    Open(UIConstants::UIGameWin);
    EXPECT_TRUE(*APIHighScoreManager::sentHighScore) << "or nobody would ask for the board";
    EXPECT_TRUE(IsShown("btnClaim"));
    EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), gems + 7);
}

TEST_F(ResultScreens, NobodyIsTooFastForThePresent) {
    APIManager::OnLevelCompleted(true, 0);
    PopupManager::Instance()->OpenPopupWindows(UIConstants::UIGameWin);
    app.Run(1.8);
    // The button is tapped while the present is still to come. The tap must not skip it, so the
    // claim button is there afterwards.
    app.Tap("btnGreat");
    app.Run(2);
    app.Tap("btnClaim");
    app.Run(2);
    EXPECT_FALSE(IsShown("btnClaim"));
    // Claiming closes the present but not the win screen below it.
    EXPECT_TRUE(IsShown("btnGreat"));
}

TEST_F(ResultScreens, AReplayIsComparedWithTheBest) {
    APILevelSupport::IsReplayLevel = true;
    APILevelSupport::lastLevelPlayedScore = 1000;
    level.Coin = 1200;
    Open(UIConstants::UIGameWin);
    // 1200 against the earlier 1000. A replay shows the difference instead of the normal score,
    // and offers neither video nor present.
    EXPECT_EQ(Text("txtExtraRewards"), "+200");
    EXPECT_EQ(app.Find("imgScoreArrow")->Get<Image>()->sprite.Get()->name, "up");
    for (const char* missing : {"btnAds", "btnClaim", "normalScore"}) EXPECT_FALSE(IsShown(missing)) << missing;
}

TEST_F(ResultScreens, ALossTellsWhatWentWrong) {
    app.SetUpLevel({.isFinish = 8, .winScore = 100});  // coins, and nothing may burn
    // Exactly the coins that are needed, so the goal itself gets its tick and the burnt food alone
    // explains the loss.
    level.Coin = 100;
    level.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::BURNT;
    Open(UIConstants::UIGameLose);
    const auto picture = [](const Ref<SceneObject>& icon) { return icon->Get<Image>()->sprite.Get()->name; };
    EXPECT_EQ(picture(app.Find("iconDoneGoal")), "tick");
    std::string conditions;
    // Hidden icons are passed over. Each visible one adds its own picture and that of its first
    // child, the mark, so a second condition would lengthen the text.
    for (const auto& icon : app.Find("conditions")->Children())
        if (icon->IsActive()) conditions += picture(icon) + " " + picture(icon->Child(0));
    EXPECT_EQ(conditions, "noBurnt failed");
    EXPECT_FALSE(IsShown("bubbleRecoment"));  // a lollipop would help, but is locked
    EXPECT_FALSE(IsShown("upgradeRedDot")) << "there is nothing to buy in the kitchen";
}

TEST_F(ResultScreens, AnEndlessRunTellsWhyItIsOverAndThenItsBest) {
    level.Coin = 300;
    level.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::BURNT;
    APIEventManager::dicScoreMe = {{"1", {.best_score = 450}}};
    Open(UIConstants::UIGameLoseEndless);
    EXPECT_EQ(Text("txtFail"), Terms::Translate("GamePlay/Lose_by_burn"));
    const std::string heading = Text("panelFail/title");
    app.Photo("run-over-reason.png");
    app.Tap("btnNextFail");
    app.Run(2);
    // Next leads from the reason to the score, which has a heading of its own.
    EXPECT_NE(Text("txtRun"), heading);
    EXPECT_EQ(Text("txtCurrentScore") + " " + Text("txtBestScore"), "300 450");
}

TEST_F(ResultScreens, OnlyTheBestRunIsCelebrated) {
    for (const auto& [coins, best, isPraised] :
         {std::tuple{300, 450, false}, {450, 450, true}, {500, 450, true}, {300, 0, true}, {0, 0, false}}) {
        SCOPED_TRACE(std::to_string(coins) + " after " + std::to_string(best));
        level.Coin = coins;
        APIEventManager::dicScoreMe = {{"1", {.best_score = best}}};
        APIEventManager::SetUpUIBackMap();  // who leaves the run isn't told why it is over
        Open(UIConstants::UIGameLoseEndless);
        EXPECT_FALSE(IsShown("panelFail"));
        EXPECT_EQ(Text("txtRun"), Terms::Translate(isPraised ? "GamePlay/runScore" : "GamePlay/runOver"));
        EXPECT_EQ(IsShown("confetti"), isPraised);
        app.Photo("run-over-" + std::to_string(coins) + "-" + std::to_string(best) + ".png");
        // Clears the popup so that the next round opens a new one with its own score.
        PopupManager::Instance()->ClearAllPopWindows();
        app.Run(0.1);
    }
}
