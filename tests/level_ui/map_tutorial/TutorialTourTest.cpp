/*
 * Plays a tutorial tour of two steps from its start to its saved end. The tutorial bundle is first
 * copied into persistent storage, then the manager gets a tour and starts it. Two taps with time
 * between them move it on, while the focus cover, the bubble and the saved flag show how far it
 * has come.
 */
#include "data/stores/DataManager.h"
#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/storage/Files.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/map_tutorial/TutorialMapManager.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "support/LevelApp.h"

/// One step is left by a tap into the hole, one by a tap beside it. Neither its action nor its anchor is known.
TEST(TutorialTour, LeadsToItsEnd) {
    LevelApp app;
    const std::string bundle = "RuntimeData/Downloaded/General/Bundles/general-tutorial";
    Files::WriteBytes(Paths::Persistent() / bundle, *Resources::Load<Bytes>(bundle + "-bundle"));
    StepTutorialModel step;
    step.key_multi = "Tutorial/daily";
    step.obj_focus = step.event_call = "unknown";
    step.w_focus = step.h_focus = 90;
    step.is_circle = step.is_hand = 1;
    step.pos_bubbleY = 300;
    TutorialMapManager& tours = *TutorialMapManager::Instance();
    // Both steps are copies of one model, so the taps below differ in nothing but where they land.
    tours.ListTutorial = {{"tour", 1, 0, LocationTutorial::Map, 0, {step, step}}};

    ASSERT_TRUE(tours.CheckHasTutorialByLevel(LocationTutorial::Map));
    tours.ActiveTutorial();
    app.Run(0.5);
    app.TapAt({0, 0});
    app.Run(1);
    // The cover is up again because the second step has followed the first.
    EXPECT_TRUE(UIFocusHelper::Instance()->IsActiveFocus());
    app.TapAt({0, -400});
    app.Run(0.5);
    EXPECT_FALSE(UIFocusHelper::Instance()->IsActiveFocus() || TutorialManager::IsBubbleActive());
    EXPECT_EQ(DataManager::GetDataModel().tutorial.GetInt("tour"), 1);
    // The tour is still in the list, so it is the saved 1 that keeps it from being offered again.
    EXPECT_FALSE(tours.CheckHasTutorialByLevel(LocationTutorial::Map));
}
