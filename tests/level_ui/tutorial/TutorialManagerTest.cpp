/*
 * Feeds small tutorials written as JSON to the tutorial manager and checks how events move them
 * from step to step. The fixture installs the bundle and the configuration, and Teach writes a
 * restaurant's tutorial file and then sets the level up, which is when the steps are read. Tests
 * then send taps, game events or time, and look at the bubble, the cover, the shared switches and
 * the saved flags. A flag set to 1 means that the tutorial is finished and won't come again.
 */
#include "level_ui/tutorial/TutorialManager.h"

#include "data/stores/DataManager.h"
#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/storage/Files.h"
#include "engine/ui/Canvas.h"
#include "framework/time/Countdown.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "support/LevelApp.h"

struct TutorialManagerTest : testing::Test {
    // The id 7 matches the level 7 of the tutorial in GeneralOnesComeOnceInAnyLevel, so the two
    // belong together.
    LevelApp app{R"({"generalTutorialConfigs": [{"trigger": 13, "id": 7}]})"};
    Ref<UIFocusHelper> cover = UIFocusHelper::Instance();
    DataManagerBase& flags = DataManager::GetDataModel().tutorial;

    TutorialManagerTest() {
        const std::string bundle = "RuntimeData/Downloaded/General/Bundles/general-tutorial";
        Files::WriteBytes(Paths::Persistent() / bundle, *Resources::Load<Bytes>(bundle + "-bundle"));
        app.Write(1, "GameplayConfigs", R"({"tutorialLevels": [{"value_1": 1, "value_2": 1}]})");
        Gameplay::ConfigsManager::Instance().Reset(-1);
    }

    /// Enters level 1 with these steps.
    void Teach(const std::string& steps, const std::string& more = "") {
        app.Write(1, "Tutorials",
                  R"({"steps": [{"level": 1, "stage": 1, )" + more + R"("steps": )" + steps +
                      R"(}], "bubbles": [{"id": "hello", "localTextCode": "cook"},
                          {"id": "goal", "localTextCode": "serve", "focuses": [
                           {"positionType": 11, "handIndex": 1, "isShowImage": true, "size": {"x": 80, "y": 80}}]}]})");
        TutorialManager::OnSetupLevel();
    }
};

TEST_F(TutorialManagerTest, LeadsFromTapToTap) {
    // The first step shows a bubble that any tap dismisses, the second one waits for a tap on its
    // goal, and the third ends the tutorial and saves it.
    Teach(R"([{"trigger": 1, "showBubbleID": "hello"}, {"trigger": 3, "showBubbleID": "goal"},
              {"trigger": 4, "finishTutorial": true}])");
    app.Run(0.3);
    EXPECT_TRUE(TutorialManager::HasTutorial() && TutorialManager::IsBubbleActive() && cover->IsActiveFocus());
    app.Photo("tutorial-hello.png");
    app.TapAt({0, -300});
    app.Run(0.6);
    app.Photo("tutorial-goal.png");
    // The bubble with a goal offers no way on except the goal itself.
    EXPECT_FALSE(app.Find("UI Tutorial")->Find("next")->IsShown());
    app.TapAt({0, -300});  // only the goal counts
    EXPECT_TRUE(TutorialManager::HasTutorial());
    app.Tap("circle1");
    app.Run(0.6);
    EXPECT_FALSE(TutorialManager::HasTutorial() || TutorialManager::IsBubbleActive() || cover->IsActiveFocus());
    EXPECT_EQ(flags.GetInt("gameplay_1_1_1"), 1);

    TutorialManager::OnSetupLevel();
    // The flag saved above makes a new setup of the same level find nothing to teach.
    EXPECT_FALSE(TutorialManager::HasTutorial());
}

TEST_F(TutorialManagerTest, WaitsForItsOrder) {
    // Bubbles are counted from the start of the tutorial, not from the last step. The first one
    // starts step one and holds new customers back, the second changes nothing, and the third
    // starts step two, which doesn't ask for the hold and so ends it.
    Teach(
        R"([{"trigger": 2, "foodBubbleShowCount": 1, "notCallNewCustomer": true}, {"trigger": 2, "foodBubbleShowCount": 3}])");
    TutorialManager::OnChangedStateCooked();
    // Cooked food isn't what the step waits for, so the event passes without effect.
    EXPECT_FALSE(tutorialSwitches->NotCallNewCustomer);
    for (const bool isHeld : {true, true, false}) {
        TutorialManager::OnShowedFoodBubble({});
        EXPECT_EQ(tutorialSwitches->NotCallNewCustomer, isHeld);
    }
}

/// A step that says nothing of the clock leaves it as it is.
TEST_F(TutorialManagerTest, HoldsTheClock) {
    Teach(R"([{"trigger": 1, "pauseClock": 1}, {"trigger": 6}, {"trigger": 6, "pauseClock": 2}])");
    EXPECT_TRUE(tutorialSwitches->PauseClock);
    Korvane::Countdown clock(Ref<Component>(&app.level));
    clock.Start(COUNTDOWN_TAG::GAMEPLAY, 60, 0, -1, 1, [](int) {});
    // Puts the countdown into the state in which the tutorial holds it.
    clock.SetTag(COUNTDOWN_TAG::CLOCK_TUTORIAL_PAUSE);
    app.Run(3);
    TutorialManager::OnChangedStateCooked();
    // The silent step sets the switch back to false, but the countdown keeps its tag and stands at
    // 60. It gets its old tag back from the step with pauseClock 2, and after 1.1 seconds shows
    // 59.
    EXPECT_FALSE(tutorialSwitches->PauseClock);
    app.Run(3);
    EXPECT_EQ(clock.Current(), 60);
    TutorialManager::OnChangedStateCooked();
    app.Run(1.1);
    EXPECT_EQ(clock.Current(), 59);
    EXPECT_EQ(clock.Tag(), COUNTDOWN_TAG::GAMEPLAY);
}

TEST_F(TutorialManagerTest, LeavesNothingBehind) {
    // The first step moves on by itself after one second through its catch-up time, while taps are
    // switched off. That gives the quit something to undo: a bubble, blocked input and a waiting
    // timer.
    const char* const steps = R"([{"trigger": 1, "showBubbleID": "hello", "disableInteractions": true,
                                   "fireCatchUp": true, "catchUpTime": 1}, {"trigger": 14, "finishTutorial": true}])";
    const auto isCleared = [this] {
        return !TutorialManager::HasTutorial() && !TutorialManager::IsBubbleActive() && !cover->IsActiveFocus() &&
               !TutorialManager::IsPlayingTutorialMusic() && app.Find("UI Canvas")->Get<Canvas>()->taps;
    };
    Teach(steps);
    app.Run(0.1);
    TutorialManager::OnQuitGameplay();
    EXPECT_TRUE(isCleared() && Input::Ui());

    TutorialManager::OnSetupLevel();  // again from its beginning
    // Since the first start 0.1 + 0.95 = 1.05 seconds have passed, so a timer left over from it
    // would have fired by now. The new one has run for 0.95 and fires in the 0.3 seconds below.
    app.Run(0.95);
    EXPECT_TRUE(TutorialManager::HasTutorial());  // whom the first one would have called is gone
    EXPECT_EQ(flags.GetInt("gameplay_1_1_1"), 0);
    app.Run(0.3);
    EXPECT_EQ(flags.GetInt("gameplay_1_1_1"), 1);

    // The tutorial has just been finished, and without this it wouldn't start again.
    flags.SetInt("gameplay_1_1_1", 0);
    Teach(steps, R"("breakMakesFinish": true, )");
    TutorialManager::OnQuitGameplay();
    EXPECT_TRUE(isCleared());
    // Here quitting counts as finishing, while without that field it left the flag at 0.
    EXPECT_EQ(flags.GetInt("gameplay_1_1_1"), 1);
    app.TakeErrors();  // no music was loaded
}

TEST_F(TutorialManagerTest, GeneralOnesComeOnceInAnyLevel) {
    app.Write(0, "Tutorials",
              R"({"steps": [{"level": 7, "steps": [{"showBubbleID": "heart"}, {"trigger": 3, "finishTutorial": true}]}],
                                  "bubbles": [{"id": "heart", "localTextCode": "lose_heart"}]})");
    Teach(R"([{"trigger": 1}, {"trigger": 3, "notCallNewCustomer": true}])");
    TutorialManager::OnLostHeart();
    EXPECT_TRUE(TutorialManager::IsBubbleActive());
    // Quitting halfway saves nothing, so the same tutorial may come at the next lost heart.
    TutorialManager::OnQuitGameplay();

    TutorialManager::OnSetupLevel();  // the level's own one is found again
    app.Run(0.1);
    TutorialManager::OnLostHeart();
    app.Run(0.3);
    app.TapAt({0, -400});
    EXPECT_FALSE(TutorialManager::HasTutorial());
    // The flag is named after the event, not after a level, and so it holds in all of them.
    EXPECT_EQ(flags.GetInt("gameplay_GameplayLostHeart"), 1);
    TutorialManager::OnLostHeart();
    EXPECT_FALSE(TutorialManager::HasTutorial());
}

TEST_F(TutorialManagerTest, RefusesWhatMakesNoSense) {
    // Returns the message, or an empty text if nothing was thrown. No expected text is found in an
    // empty one, so a missing error fails the test as well.
    const auto errorOf = [this](const std::string& steps) -> std::string {
        try {
            Teach(steps);
        } catch (const Error& error) {
            return error.what();
        }
        return "";
    };
    for (const auto& [steps, error] : std::vector<std::pair<std::string, std::string>>{
             {R"([{"trigger": 1, "showBubbleID": "unknown"}])", "Not found bubble id: unknown"},
             {"[]", "Could not find steps data of Tutorial of current level"},
             {"[nonsense]", "Restaurant_1/Tutorials.json"}})
        EXPECT_NE(errorOf(steps).find(error), std::string::npos) << errorOf(steps);
}
