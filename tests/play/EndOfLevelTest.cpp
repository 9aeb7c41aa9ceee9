/*
 * Plays levels to their end, won or lost, and follows the windows after that: stars and present,
 * the reason for a loss, hearts, another try and the score of an endless run. A cook plays well
 * for the win, and a clumsy one brings about exactly one kind of mistake for the losses. The tests
 * then run short, exact stretches of time, because much of what they check is whether a window
 * takes a tap too early or shows something in time.
 */
#include <gtest/gtest.h>

#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "engine/audio/AudioSource.h"
#include "engine/scene/Scenes.h"
#include "framework/core/SceneName.h"
#include "framework/rules/HeartController.h"
#include "level_ui/goal/LevelLooks.h"
#include "map/goal/EnterLevel.h"
#include "simulation/level/LevelGoal.h"
#include "support/Cook.h"
#include "support/PlayerOnMap.h"
#include "support/Popups.h"

namespace {

/// Makes one kind of mistake, and nothing else.
struct Clumsy : Cook {
    Clumsy(TestApp& theApp, PREVIOUS_GAMEPLAY_STATE mistake) : Cook(theApp, 0.5f), makes(mistake) {}
    bool TapOnce() override {
        using enum PREVIOUS_GAMEPLAY_STATE;
        // Doing nothing is enough: the guests run out of patience and leave.
        if (makes == CUS_LEAVED) return false;
        // Puts beef on while no patty is there and then never touches it, so it stays until it
        // burns.
        if (makes == BURNT) return Shown("patty").empty() && Tap("beef");
        // Lays a bun when there is no burger, and otherwise taps the burger twice in one go, which
        // throws it away.
        return Shown("burger").empty() ? Tap("bun") : Tap("burger") && Tap("burger");
    }
    PREVIOUS_GAMEPLAY_STATE makes;
};

}  // namespace

TEST(EndOfLevel, AWinIsCelebratedAndLeadsToTheMap) {
    PlayerOnMap app;
    DataRestaurant& grill = DataManager::GetDataModel().Restaurant(1);
    EnterLevel(1, 3, 3);
    app.AwaitLevel();
    Cook(app, 0.5f).PlayLevel();
    const auto isShown = [](const char* name) { return bool(Scenes::FindObject(name)); };
    app.Run(0.3);
    // This tap comes 0.3 s after the end and must not skip the banner, as the check below shows.
    // The one after another 0.3 s counts.
    app.TapAt({0, 0});  // meant for the kitchen
    app.Run(0.3);
    EXPECT_TRUE(isShown("banner"));
    app.TapAt({0, 0});
    app.Run(0.4);
    EXPECT_TRUE(isShown("star1"));
    // The stars appear one after another: 0.4 s after the tap the first is there and the third
    // isn't yet.
    EXPECT_FALSE(isShown("star3"));
    app.Photo("won-stars.png");
    app.Run(0.5);
    EXPECT_TRUE(isShown("star3"));
    app.Run(0.5);
    app.Tap("iconLuckyBox");
    app.Run(0.5);
    app.Photo("won-present.png");
    app.Tap("btnClaim");
    app.Run(3);
    app.Photo("won.png");
    EXPECT_EQ(app.Find("txtCoinEarn")->Get<Text>()->Get(), "+" + std::to_string(levelState->Coin));
    app.Tap("btnGreat");
    app.Run(5);
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
    // May be more than the level's own coins, since the present can add to them.
    EXPECT_GE(grill.Coins(), levelState->Coin);
}

TEST(EndOfLevel, EachMistakeIsNamedAndCostsAHeart) {
    PlayerOnMap app;
    DataCurrency& player = DataManager::GetDataModel().currency;
    const LevelState& level = *levelState;
    // As many hearts as there are mistakes below, so that the last one leaves none.
    player.SetHeart(3);
    using enum PREVIOUS_GAMEPLAY_STATE;
    // Pairs each mistake with the number of the level in which it is made.
    for (const auto& [number, mistake] : {std::pair{6, CUS_LEAVED}, {8, BURNT}, {12, TRASHED}}) {
        EnterLevel(1, number, 1);
        app.AwaitLevel();
        Clumsy(app, mistake).PlayLevel();
        app.Run(1);
        app.Tap("btnClose");  // no second chance
        app.Run(2);
        app.Photo("lost-" + std::to_string(number) + ".png");
        EXPECT_EQ(level.PreviousGameplayState, mistake);
        EXPECT_EQ(app.Find("txtReason")->Get<Text>()->Get(),
                  Terms::Translate(ModeLook::Of(LevelCondition::Of(mistake)->mode).lostReason));
        // Stays in the window of the last loss, whose retry button is needed below with no heart
        // left.
        if (number == 12) break;
        app.Tap("btnCancel");
        app.Run(5);
    }
    EXPECT_EQ(player.Heart(), 0);
    app.Tap("btnRetry");
    app.Run(1);
    app.Photo("lost-last-heart.png");
    // Without a heart, the retry button offers hearts instead of starting the level.
    EXPECT_TRUE(IsOpen(UIConstants::UIBuyHeart));
    EXPECT_FALSE(level.LevelStarted);
}

TEST(EndOfLevel, PicksMistakesAndRetriesAreHeard) {
    PlayerOnMap app;
    DataManager::GetDataModel().Restaurant(1).SetLevels(20);
    DataManager::GetDataModel().currency.SetBooster(BOOST_TYPE::MONEY_MAKER, 1);
    const auto expectSound = [&app](const char* name, const Ref<SceneObject>& button) {
        app.Tap(button);
        bool isHeard = false;
        // Watches every one of 60 frames, as a short sound may be over by the last. The player is
        // looked up anew in each frame because it may not exist before its sound is first played.
        for (int frame = 0; frame < 60; ++frame) {
            const auto player = Scenes::FindObject("AudioManager")->Child(name);
            isHeard |= player && player->Get<AudioSource>()->IsPlaying();
            app.Step();
        }
        EXPECT_TRUE(isHeard) << name;
    };
    EnterLevel(1, 8, 1);
    app.AwaitLevel();
    app.Tap("pauseButton");
    app.Run(0.6);
    expectSound("Sound_Tap_Boost", app.Find("boosters")->Child(0));
    app.Tap("btnResume");
    app.Run(0.6);
    Clumsy(app, PREVIOUS_GAMEPLAY_STATE::BURNT).PlayLevel();
    app.Run(1);
    expectSound("Sound_Error", app.Find("btnClose"));
    expectSound("Sound_Click_Button", app.Find("btnRetry"));
}

TEST(EndOfLevel, WhoLeavesIsToldWhatItCosts) {
    PlayerOnMap app;
    DataCurrency& player = DataManager::GetDataModel().currency;
    EnterLevel(1, 8, 1);
    app.AwaitLevel();
    // While hearts are endless, leaving costs none, so the window must neither show a lost life
    // nor speak of one.
    HeartController::AddTimeSecondsInfinity(600);
    const int lives = player.Heart();
    app.Run(2);
    app.Tap("pauseButton");
    app.Run(0.6);
    app.Tap("btnBack");
    app.Run(0.6);
    app.Photos("leave-endless");
    EXPECT_FALSE(Scenes::FindObject("lostLife"));
    EXPECT_EQ(app.Find("txtMessage")->Get<Text>()->Get(), Terms::Translate("GamePlay/leave_free_msg"));
    // Ends the endless hearts while the window is open: it must change its message by itself,
    // without being opened again.
    HeartController::SetTimeInfinity(0);
    app.Run(1);
    EXPECT_TRUE(Scenes::FindObject("lostLife")) << "they are over";
    EXPECT_EQ(app.Find("txtMessage")->Get<Text>()->Get(), Terms::Translate("GamePlay/leave_msg"));
    app.Tap("btnNo");
    app.Run(5);
    // Counted from before the level was left: the player said no to staying after the endless time
    // was over and pays one heart.
    EXPECT_EQ(player.Heart(), lives - 1);
}

TEST(EndOfLevel, AnotherTryTakesABoosterAlongOrABetterKitchen) {
    PlayerOnMap app;
    DataModel& save = DataManager::GetDataModel();
    save.Restaurant(1).SetLevels(20);
    save.Restaurant(1).SetCoins(3000);
    save.currency.SetBooster(BOOST_TYPE::TEFLON, 1);
    EnterLevel(1, 8, 1);
    app.AwaitLevel();
    Clumsy(app, PREVIOUS_GAMEPLAY_STATE::BURNT).PlayLevel();
    app.Run(1);
    app.Tap("btnClose");
    app.Run(1);
    // The second booster in the row is the Teflon one, as the checks at the end show.
    app.Tap(app.Find("boosters")->Child(1));
    app.Run(0.5);
    app.Photos("lost-with-help");
    const Ref<SceneObject> mark = app.Find("upgradeRedDot");  // while there is something to buy
    save.Restaurant(1).SetCoins(0);
    // Coins and gems must both be gone for the mark to disappear, as the window is to follow what
    // the player can pay at this moment.
    save.currency.SetGems(0);
    app.Run(1);
    EXPECT_FALSE(mark->IsShown());
    app.Tap("btnRetry");
    app.Run(1);
    EXPECT_TRUE(levelState->LevelStarted);
    EXPECT_TRUE(levelState->IsUsingBoost_Teflon);
    // The one booster the player had is taken from the store as the new try begins, and is in use
    // there.
    EXPECT_EQ(save.currency.GetBooster(BOOST_TYPE::TEFLON), 0);
    EXPECT_FALSE(IsOpen(UIConstants::UIGameLose));
}

TEST(EndOfLevel, AnEndlessRunEndsWithItsFirstMistake) {
    PlayerOnMap app;
    // Without a level number this starts the restaurant's endless run.
    EnterLevel(1);
    app.AwaitLevel();
    Clumsy(app, PREVIOUS_GAMEPLAY_STATE::TRASHED).PlayLevel();
    app.Run(0.5);
    app.TapAt(Vec2{0, -250});  // meant for the kitchen
    app.Run(1);
    EXPECT_EQ(app.Find("txtFail")->Get<Text>()->Get(), Terms::Translate("GamePlay/Lose_by_trash"));
    app.Tap("btnNextFail");
    // After just 0.1 s the score has barely appeared, and the next tap must not close it. The
    // later tap on the same button does.
    app.Run(0.1);
    app.Tap("btnGreat");  // the second tap of two
    app.Run(1);
    app.Photo("endless-score.png");
    app.Tap("btnGreat");
    app.Run(5);
    EXPECT_EQ(Scenes::Active(), SceneName::SCENE_MAP);
}
