#include "level_ui/tutorial/TutorialManager.h"

#include "data/stores/DataManager.h"
#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/storage/Files.h"
#include "framework/time/Countdown.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "support/LevelApp.h"

struct TutorialManagerTest : testing::Test {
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
    Teach(R"([{"trigger": 1, "showBubbleID": "hello"}, {"trigger": 3, "showBubbleID": "goal"},
              {"trigger": 4, "finishTutorial": true}])");
    app.Run(0.3);
    EXPECT_TRUE(TutorialManager::HasTutorial() && TutorialManager::IsBubbleActive() && cover->IsActiveFocus());
    app.Photo("tutorial-hello.png");
    app.TapAt({0, -300});
    app.Run(0.6);
    app.Photo("tutorial-goal.png");
    EXPECT_FALSE(app.Find("UI Tutorial")->Find("next")->IsShown());
    app.TapAt({0, -300});  // only the goal counts
    EXPECT_TRUE(TutorialManager::HasTutorial());
    app.Tap("circle1");
    app.Run(0.6);
    EXPECT_FALSE(TutorialManager::HasTutorial() || TutorialManager::IsBubbleActive() || cover->IsActiveFocus());
    EXPECT_EQ(flags.GetInt("gameplay_1_1_1"), 1);

    TutorialManager::OnSetupLevel();
    EXPECT_FALSE(TutorialManager::HasTutorial());
}
