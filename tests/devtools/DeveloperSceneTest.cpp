/*
 * Starts the developer scene with various field values and checks which level opens, or what is
 * reported if none can. The fixture makes the device an offline debug device, loads the scene,
 * fills in the fields of DebugGo and waits for an outcome. The tests then use keys and buttons to
 * play, and compare level state, stored progress and the active scene.
 */
#include "data/level/LevelState.h"
#include "data/stores/DataManager.h"
#include "devtools/debug/DebugGo.h"
#include "engine/net/Reachability.h"
#include "engine/scene/Binding.h"
#include "engine/scene/Scenes.h"
#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"
#include "framework/rules/HeartController.h"
#include "framework/util/ThisDevice.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "support/Packs.h"
#include "support/TestApp.h"

using Choices = std::map<std::string, std::string>;  // what the layout would say

struct DeveloperScene : TestApp {
    explicit DeveloperScene(const Choices& choices) {
        Reachability::Force(NetworkState::Offline);
        Korvane::Utilities::BecomeDebugDevice();
        app.LoadScene("Developer");
        // The fields have to be set before the first Run, since the scene acts on them once time
        // passes.
        for (const auto& [field, value] : choices) ReadMember(*DebugGo::Instance(), field, value);
        // Stops as soon as a level starts or the map opens. A scene that does neither, such as one
        // waiting for its start button, uses up the 15 rounds and returns without an error.
        for (int second = 0; second < 15 && !levelState->LevelStarted && Scenes::Active() != "SceneMap"; ++second)
            Run(1);
    }
};

TEST(Developer, PlaysAnyLevelWithoutAnyConsequence) {
    DeveloperScene game(Choices{{"levelCheat", "6"}, {"classCheat", "3"}});
    const LevelState& level = *levelState;
    ASSERT_TRUE(level.LevelStarted);
    EXPECT_EQ(std::tuple(level.CurrentRestaurant, level.CurrentLevel, level.CurrentClass), std::tuple(1, 6, 3));
    EXPECT_EQ(APIManager::GetBoost(BOOST_TYPE::GROCERIES), 10);
    // Taken before the win, to show that winning pays nothing.
    const int coins = DataManager::Instance()->GetRestaurantCoins(1);

    game.Run(4);
    // This key serves a customer, as the count below shows.
    game.Key(Key('o'));
    game.Run(2);
    EXPECT_EQ(level.ServedCusNumber, 1);

    // Control stays down while 5 is pressed, and together they set half speed.
    Input::Feed({.kind = InputEvent::Kind::KeyDown, .key = Key::Control});
    game.Key(Key('5'));
    EXPECT_EQ(Clock::Scale(), 0.5f);
    // Back to normal speed, so that the waits below cover their full game time.
    Clock::SetScale(1);

    game.Key(Key('w'));
    game.Run(4);
    EXPECT_TRUE(Scenes::FindObject("UIGameWin"));
    EXPECT_EQ(DataManager::Instance()->GetRestaurantCoins(1), coins);
    // The level was won, yet its stage is still 0: nothing is stored as progress.
    EXPECT_EQ(DataManager::Instance()->GetLevelStage(1, 6), 0);
    EXPECT_EQ(HeartController::GetCurrentHeart(), 5);
    EXPECT_FALSE(Settings::Has("RewardDoubleCoinCountWin")) << "no step towards a video";
}

TEST(Developer, TakesNoShortcutsFromWhatIsTyped) {
    DeveloperScene game(Choices{});
    game.Run(1);  // the level opens
    game.Tap("cheatButton");
    game.Step();
    // The tap gives the field the focus, so the keys that follow are text. Otherwise w would win
    // the level, as in the test above.
    game.Tap("fieldGem");
    game.Key(Key('0'));
    game.Key(Key('w'));
    EXPECT_EQ(Clock::Scale(), 1);
    EXPECT_TRUE(levelState->LevelStarted);
}

TEST(Developer, PlaysEachRestaurantThatWasBuilt) {
    for (const auto& [code, restaurant] : {std::pair{"Donut", 1}, {"Burger", 2}, {"Cake", 3}}) {
        DeveloperScene game(Choices{{"restCheat", code}, {"levelCheat", "20"}, {"classCheat", "3"}});
        EXPECT_TRUE(levelState->LevelStarted);
        EXPECT_EQ(std::pair(levelState->CurrentRestaurant, levelState->CurrentLevel), std::pair(restaurant, 20));
        game.Photo("developer-" + std::string(code) + ".png");
    }
}

TEST(Developer, PlaysWhatTheDeviceHasDownloadedIfWanted) {
    // With notAutoLoadRest the scene waits for its start button, which leaves time to install the
    // restaurant after the constructor has returned.
    DeveloperScene game(Choices{{"restCheat", "Burger"}, {"LoadResourceFromLocal", "yes"}, {"notAutoLoadRest", "yes"}});
    InstallRestaurant(2);
    game.Photo("developer-start.png");
    game.Tap("btnStart");
    game.Run(6);
    EXPECT_TRUE(levelState->LevelStarted);
    EXPECT_EQ(levelState->CurrentRestaurant, 2);
}

TEST(Developer, BeginsWithTheFirstLevelAndStageAtLeast) {
    // Values below 1 are raised to 1, for the level and the stage alike.
    DeveloperScene game(Choices{{"levelCheat", "0"}, {"classCheat", "-1"}});
    EXPECT_EQ(std::pair(levelState->CurrentLevel, levelState->CurrentClass), std::pair(1, 1));
}

TEST(Developer, StartsTheEndlessRunAtOnce) {
    DeveloperScene game(Choices{{"endlessMode", "yes"}});
    EXPECT_TRUE(levelState->LevelStarted && levelState->IsEndless);
}

TEST(Developer, EndsOnTheMapWithoutSuchALevel) {
    // The level doesn't exist, so an error is logged and the player ends up on the map with a
    // message box.
    DeveloperScene game(Choices{{"levelCheat", "99"}});
    EXPECT_FALSE(game.TakeErrors().empty());
    game.Run(3);
    EXPECT_EQ(Scenes::Active(), "SceneMap");
    EXPECT_TRUE(Scenes::FindObject("UIMsgBox"));
}

TEST(Developer, SaysWhichRestaurantIsMissing) {
    DeveloperScene game(Choices{{"restCheat", "Indian"}});
    game.Photo("developer-no-restaurant.png");
    const std::vector<std::string> errors = game.TakeErrors();
    // Has to stop here if the list is empty, as the next line reads its first element.
    ASSERT_EQ(errors.size(), 1u);
    EXPECT_TRUE(errors[0].starts_with("Restaurant 11 is missing"));
}
