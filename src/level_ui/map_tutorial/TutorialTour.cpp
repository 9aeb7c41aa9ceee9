/*
 * Plays a tour that has been found, one step at a time. ActiveTutorial takes the next step, counts
 * it and lets ShowStep set up bubble, buttons and hole; the callbacks given to these lead back
 * into ActiveTutorial, so the player's taps carry the tour on until no step is left. What the
 * methods share is `currentTut` and the `current_step` of the tour with that key, which counts the
 * steps shown so far.
 */
#include "data/stores/DataManager.h"
#include "engine/draw/Screen.h"
#include "engine/time/Tween.h"
#include "framework/ui/GetWorldPos.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/map_tutorial/TutorialActions.h"
#include "level_ui/map_tutorial/TutorialMapManager.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "map/screen/MapController.h"

// How a guided tour runs.

void TutorialMapManager::OnCreate() {
    SingletonPersistent::OnCreate();
    // Later in the same frame, when all screens have taken their new shape
    Screen::Resized->Add(this, [this] { Delay(this, 0, [this] { ReCheckPositonForcus(); }); });
}

void TutorialMapManager::ActiveTutorial() {
    TutorialModel* const tour = Find(currentTut);
    if (!tour) return;
    const StepTutorialModel* const next = tour->NextStep();
    const bool isLostHeart = tour->key_tut == "tut_lose_heart";
    if (!next) {
        SetFinishCurrentTut();
        if (isLostHeart) MapController::ShowNext();
        return;
    }
    // Counted before it is shown: with the first step on the screen the count is 1, and
    // ReCheckPositonForcus finds that step at index 0.
    ++tour->current_step;
    // Saved with its steps and not just at the end, so this tour counts as seen even if it is
    // broken off halfway.
    if (isLostHeart) SetFinishTutorial();
    ShowStep(*next, next->allow_tap_bg == 1 && tour->key_tut != "tut_rate");
}

// Reads the target's position anew with each call, so the same function serves a new step and one
// whose target has moved.
static Focus HoleOf(const StepTutorialModel& step) {
    return {.center = GetWorldPos::Of(step.obj_focus),
            .size = {step.w_focus, step.h_focus},
            .isShowImage = step.is_circle != 0,
            .handIndex = step.is_hand == 1 ? UIFocusHandAnim::CLICK : UIFocusHandAnim::NONE,
            .handDirection = step.hand_direction};
}

void TutorialMapManager::ShowStep(const StepTutorialModel& step, bool mayTapBeside) {
    // The callback holds its own copies of action and anchor, as it runs long after this call.
    // "finish_tut" ends the tour whatever `goesOn` says; other actions are done first, and then
    // the next step comes if `goesOn` allows it.
    const auto doAndGoOn = [this, anchor = step.obj_focus](const std::string& action, bool goesOn = true) {
        return [=, this] {
            if (action == "finish_tut") return SetFinishCurrentTut();
            DoTutorialAction(action, anchor);
            if (goesOn) ActiveTutorial();
        };
    };
    TutorialManager::LoadBundle();
    // Only a bubble without buttons may take over what the last step left on the screen.
    if (step.is_bubble != 1 || !step.event_btn_oke.empty()) TutorialManager::Hide();
    if (!step.event_btn_oke.empty())
        TutorialManager::SetupButtons("Later", "Sure", doAndGoOn(step.event_btn_not), doAndGoOn(step.event_btn_oke));
    if (step.is_bubble == 1)
        TutorialManager::ShowBubble({.content = step.key_multi,
                                     .localPosition = {step.pos_bubbleX, step.pos_bubbleY},
                                     .bubbleScale = {step.bubble_scaleX, step.bubble_scaleY},
                                     .showTapToContinue = step.is_show_tap != 0,
                                     .showEffect = step.is_fx_bubble != 0});

    Focus hole = HoleOf(step);
    hole.delay = step.delay_focus;
    hole.onClick = doAndGoOn(step.event_call);
    hole.onClickBackground = doAndGoOn(step.event_bg, mayTapBeside);
    UIFocusHelper::Instance()->SetFocusOne(hole);
    // The hole was measured before the delay, so it is measured again afterwards in case the
    // target has moved.
    if (step.delay_focus > 0) Delay(this, step.delay_focus, [this] { ReCheckPositonForcus(); }).Real();
}

void TutorialMapManager::ReCheckPositonForcus() {
    const TutorialModel* const tour = CurrentTut();
    // At 0 the tour is found but no step is shown yet, and the index below would fall before the
    // start of the list.
    if (!tour || tour->current_step == 0) return;
    UIFocusHelper::Instance()->ChangeOldFocusPositionSize(
        HoleOf(tour->list_step[static_cast<std::size_t>(tour->current_step - 1)]));
}

void TutorialMapManager::ResetStepTutorial() {
    if (TutorialModel* const tour = Find(currentTut)) tour->current_step = 0;
}

void TutorialMapManager::SetFinishTutorial() {
    if (!currentTut.empty()) DataManager::GetDataModel().tutorial.SetInt(currentTut, 1);
}

void TutorialMapManager::SetFinishCurrentTut() {
    // Must come first, since BreakOff clears the key under which the tour is saved.
    SetFinishTutorial();
    BreakOff();
}

void TutorialMapManager::BreakOff() {
    // Needs the key as well, so it comes before the clearing.
    ResetStepTutorial();
    currentTut.clear();
    UIFocusHelper::Instance()->HideForcus();
    TutorialManager::Hide();
}
