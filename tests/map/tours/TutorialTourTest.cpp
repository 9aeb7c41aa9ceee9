/*
 * Runs tours written by the test itself and checks when one is offered, how taps lead through it
 * and when it counts as finished. A test fills ListTutorial, puts up the buttons that the steps
 * point at and calls Begin, which insists that a tour is due. Progress is read from the focus, the
 * bubble and the saved tutorial flags.
 */
#include "data/stores/DataManager.h"
#include "engine/assets/Paths.h"
#include "engine/assets/Resources.h"
#include "engine/storage/Files.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "framework/ui/GetWorldPos.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "map/tours/TutorialMapManager.h"
#include "support/LevelApp.h"

/// The screen has a button to point at, and the tours are the test's own.
struct TutorialTour : testing::Test {
    // Members are initialised in the order of declaration, so the app exists before the two
    // references below are looked up.
    LevelApp app;
    TutorialMapManager& tours = *TutorialMapManager::Instance();
    DataManagerBase& flags = DataManager::GetDataModel().tutorial;
    int pressed = 0;

    TutorialTour() {
        // Puts the tutorial bundle where a downloaded one would lie, taken from the resource of
        // the same path with "-bundle" added.
        const std::string bundle = "RuntimeData/Downloaded/General/Bundles/general-tutorial";
        Files::WriteBytes(Paths::Persistent() / bundle, *Resources::Load<Bytes>(bundle + "-bundle"));
    }
    // ConfigureName carries the name that a step gives in obj_focus. Without such an object a tour
    // that points at it isn't offered.
    Ref<Button> ShowButton(const std::string& name = "btnUpgrade", Vec2 at = {300, -200}) {
        const Ref<SceneObject> screen = SceneObject::Make("Map");
        screen->Add<Canvas>();
        const Ref<SceneObject> object = SceneObject::Make(name, screen);
        object->SetLocalPosition(at);
        object->Add<GetWorldPos>()->ConfigureName = name;
        const auto button = object->Add<Button>();
        button->Clicked.Add([this] { ++pressed; });
        return button;
    }
    static StepTutorialModel Step(const std::string& anchor, const std::string& action) {
        StepTutorialModel step;
        step.key_multi = "Tutorial/daily";
        step.obj_focus = anchor;
        step.event_call = action;
        step.w_focus = step.h_focus = 90;
        step.is_circle = step.is_hand = 1;
        step.pos_bubbleY = 300;
        return step;
    }
    // A failed ASSERT leaves just this method; the test that called it goes on.
    void Begin() {
        ASSERT_TRUE(tours.CheckHasTutorialByLevel(LocationTutorial::Map));
        tours.ActiveTutorial();
        app.Run(0.5);
    }
    // A step may have a bubble without a focus, as the question below does, so either of them
    // counts.
    static bool IsRunning() { return UIFocusHelper::Instance()->IsActiveFocus() || TutorialManager::IsBubbleActive(); }
};

TEST_F(TutorialTour, WaitsForWhatItPointsAtAndLeadsToItsEnd) {
    tours.ListTutorial = {
        {"tour", 1, 0, LocationTutorial::Map, 0, {Step("btnUpgrade", "upgrade_map"), Step("btnShop", "unknown")}}};
    EXPECT_FALSE(tours.CheckHasTutorialByLevel(LocationTutorial::Map));
    DataManager::GetDataModel().Restaurant(1).SetLevels(3);  // later it still comes
    const Ref<Button> first = ShowButton();
    Begin();
    // The tap reaches the button beneath the focus, but nothing puts up btnShop for the second
    // step. The tour stops without setting its flag, so it can be offered again.
    app.TapAt({300, -200});
    app.Run(1);
    EXPECT_EQ(pressed, 1);
    EXPECT_FALSE(IsRunning()) << "the tap has led nowhere";
    EXPECT_EQ(flags.GetInt("tour"), 0);

    // Now the click itself brings the button that the second step waits for, and the tour can
    // reach its end.
    first->Clicked.Add([this] { ShowButton("btnShop", {-300, -200}); });
    Begin();
    app.TapAt({300, -200});
    app.Run(1);
    EXPECT_TRUE(IsRunning());
    app.TapAt({0, -400});  // beside the hole
    app.Run(0.5);
    EXPECT_FALSE(IsRunning());
    EXPECT_EQ(flags.GetInt("tour"), 1);
    EXPECT_FALSE(tours.CheckHasTutorialByLevel(LocationTutorial::Map));
}

TEST_F(TutorialTour, OneThatWaitsDoesNotHoldUpTheOthers) {
    tours.ListTutorial = {{"buy_double_coin", -1, -1, LocationTutorial::Map, 0, {Step("btnShop", "show_shop")}},
                          {"tour", 1, 0, LocationTutorial::Map, 0, {Step("btnUpgrade", "upgrade_map")}}};
    // The first tour in the list is made due, yet its btnShop is missing, so the choice must fall
    // on the second.
    flags.SetInt("cache_double_coin", 1);  // but there is no button to point at
    ShowButton();
    ASSERT_TRUE(tours.CheckHasTutorialByLevel(LocationTutorial::Map));
    EXPECT_EQ(tours.CurrentTut()->key_tut, "tour");
}

TEST_F(TutorialTour, AQuestionIsAnsweredByItsButtons) {
    StepTutorialModel question = Step("", "");
    question.w_focus = question.h_focus = 0;
    question.is_circle = question.is_hand = question.allow_tap_bg = 0;
    question.event_btn_oke = "upgrade_map";
    question.event_btn_not = "click_later";
    // The second step is a copy without an action for its button; a tap on the background gives
    // the present instead.
    StepTutorialModel present = question;
    present.event_btn_oke.clear();
    present.event_bg = "add_coin_rate";
    tours.ListTutorial = {{"tut_rate", 1, 0, LocationTutorial::Map, 0, {question, present}}};
    Begin();
    app.Photo("tour-question.png");
    // The question doesn't accept a tap on the background, so the step must not change.
    app.TapAt({0, -400});
    app.Run(0.5);
    EXPECT_EQ(tours.CurrentTut()->current_step, 1);
    app.Tap("Button Left");
    app.Run(0.5);
    const int gems = DataManager::GetDataModel().currency.Gems();
    // Here the same tap pays 10 gems, but the tour stays open until the present is claimed.
    app.TapAt({0, -400});
    app.Run(2);
    app.Photo("tour-present.png");
    EXPECT_EQ(DataManager::GetDataModel().currency.Gems(), gems + 10);
    EXPECT_TRUE(IsRunning());
    app.Tap("btnClaim");
    app.Run(1);
    EXPECT_FALSE(IsRunning());
}
