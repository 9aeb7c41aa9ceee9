/*
 * Leads the player through the tour whose key is in currentTut. ShowNext takes the next step and
 * ShowStep puts up its bubble and its hole; a tap there presses an action and calls GoOn, which
 * shows the following step at once or lets AwaitWay wait for it. current_step counts the steps
 * shown, so 0 means not begun and the visible step has the index current_step - 1. Every end goes
 * through BreakOff, which rewinds the tour; only a mark written before that keeps it from coming
 * again.
 */
#include "data/stores/DataManager.h"
#include "engine/draw/Screen.h"
#include "engine/time/Clock.h"
#include "engine/time/Tween.h"
#include "engine/ui/ScrollView.h"
#include "framework/ui/GetWorldPos.h"
#include "framework/ui/PopupManager.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "map/screen/MapController.h"
#include "map/tours/TutorialActions.h"
#include "map/tours/TutorialMapManager.h"

// How a guided tour runs.

void TutorialMapManager::OnCreate() {
    SingletonPersistent::OnCreate();
    // Later in the same frame, when all screens have taken their new shape
    Screen::Resized->Add(this, [this] { Delay(this, 0, [this] { ReCheckPositonForcus(); }); });
}

/// The player sees it, with nothing over it.
static bool IsInFront(const std::string& anchor) {
    // A step that points at nothing has nothing to wait for.
    if (anchor.empty()) return true;
    const Ref<SceneObject> target = GetWorldPos::Find(anchor);
    return target && PopupManager::Instance()->IsInFront(*target);
}

// While steps are left, the tap has led on once the next anchor is in front. After the last step
// the action itself is asked whether it is done; without a tap, or without such a question, the
// tour may end at once.
bool TutorialMapManager::HasLedOn(const TourAction* tapped) {
    const TutorialModel* const tour = CurrentTut();
    if (!tour) return true;  // the tap has ended it
    if (const StepTutorialModel* next = tour->NextStep()) return IsInFront(next->obj_focus);
    return !tapped || !tapped->isDone || tapped->isDone(restaurant);
}

void TutorialMapManager::GoOn(const TourAction* tapped) {
    // A wait left over from an earlier tap would call ShowNext as well, and a step would be
    // skipped.
    Stop(waiting);
    if (HasLedOn(tapped))
        ShowNext();
    else
        Run(waiting, AwaitWay(tapped));
}

/// A window comes within moments, what has to be loaded first takes longer, and then the player is free meanwhile. Who
/// is back on the map without having come there is led there another time.
Routine TutorialMapManager::AwaitWay(const TourAction* tapped) {
    constexpr double moments = 0.3;
    TutorialManager::Hide();
    // This focus shows no hole and replaces the old one, so the previous step can't be tapped
    // twice. It stays for 0.3 seconds at most unless the way opens sooner.
    UIFocusHelper::Instance()->SetFocusOne({.isShowImage = false});
    const auto hasLed = [this, tapped] { return HasLedOn(tapped); };
    co_await Until([=, end = Clock::Real() + moments] { return hasLed() || Clock::Real() >= end; });
    if (!hasLed()) UIFocusHelper::Instance()->HideForcus();
    // The second wait has no time limit. It ends when the next step can be shown, or when nothing
    // but toasts is open.
    co_await Until([=] { return hasLed() || PopupManager::Instance()->HasOnlyToasts(); });
    // Asked once more, because the wait can end for either reason; if both hold, the tour goes on.
    hasLed() ? ShowNext() : BreakOff();
}

void TutorialMapManager::ShowNext() {
    TutorialModel* const tour = Find(currentTut);
    // The tap may have ended the tour, which HasLedOn also reports as having led on.
    if (!tour) return;
    const StepTutorialModel* const next = tour->NextStep();
    const bool isLostHeart = tour->key_tut == "tut_lose_heart";
    if (!next) {
        SetFinishCurrentTut();
        // By now the mark is written and currentTut is empty, so whatever the map shows next finds
        // no tour running.
        if (isLostHeart) MapController::ShowNext();
        return;
    }
    // From 0 this becomes 1 while list_step[0] is shown, which is the index that
    // ReCheckPositonForcus works out again.
    ++tour->current_step;
    // Marked with its first step already, so this tour won't return even if it is broken off
    // halfway.
    if (isLostHeart) SetFinishTutorial();
    ShowStep(*next, next->allow_tap_bg == 1 && tour->key_tut != "tut_rate");
}

/// What lies in a list is brought into view.
static Vec2 CenterOf(const std::string& anchor) {
    const Ref<SceneObject> target = GetWorldPos::Find(anchor);
    if (!target) return {};
    // Scrolling moves the target, so its position is read only afterwards.
    if (const auto list = target->GetAbove<ScrollView>()) list->Reveal(target);
    return target->Position();
}

// Used for the first placing and for every later correction, so both measure alike. Delay and taps
// are added by ShowStep alone.
static Focus HoleOf(const StepTutorialModel& step) {
    return {.center = CenterOf(step.obj_focus),
            .size = {step.w_focus, step.h_focus},
            .isShowImage = step.is_circle != 0,
            .handIndex = step.is_hand == 1 ? UIFocusHandAnim::CLICK : UIFocusHandAnim::NONE,
            .handDirection = step.hand_direction};
}

void TutorialMapManager::ShowStep(const StepTutorialModel& step, bool mayTapBeside) {
    // Makes the handler for one tap. It holds copies of the anchor and of the action's name, so it
    // doesn't depend on the step's row when the tap comes.
    const auto doAndGoOn = [this, anchor = step.obj_focus](const std::string& action, bool goesOn = true) {
        return [=, this] {
            // This name isn't looked up among the actions: it ends the tour at once, even if steps
            // are left.
            if (action == "finish_tut") return SetFinishCurrentTut();
            const TourAction* const known = TourAction::Find(action);
            // The press comes before GoOn, which judges by its result. An unknown or empty name
            // presses nothing and simply goes on.
            if (known) known->press(anchor);
            if (goesOn) GoOn(known);
        };
    };
    TutorialManager::LoadBundle();
    // A plain bubble takes over from the last one without hiding it first. Anything else starts
    // from a hidden bubble, so that no old text or buttons stay.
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
    // If tapping beside isn't allowed, event_bg still does its action, but the tour stays at this
    // step.
    hole.onClickBackground = doAndGoOn(step.event_bg, mayTapBeside);
    UIFocusHelper::Instance()->SetFocusOne(hole);
    // The target may still be moving while the focus is delayed, so the hole is measured again
    // when it appears.
    if (step.delay_focus > 0) Delay(this, step.delay_focus, [this] { ReCheckPositonForcus(); }).Real();
}

void TutorialMapManager::ReCheckPositonForcus() {
    const TutorialModel* const tour = CurrentTut();
    // At step 0 the index below would be -1. During a wait the last anchor may rightly be gone,
    // because the tap has led away from it.
    if (!tour || tour->current_step == 0 || waiting.IsRunning()) return;
    const StepTutorialModel& step = tour->list_step[static_cast<std::size_t>(tour->current_step - 1)];
    if (!step.obj_focus.empty() && !GetWorldPos::Find(step.obj_focus)) return BreakOff();
    UIFocusHelper::Instance()->ChangeOldFocusPositionSize(HoleOf(step));
}

void TutorialMapManager::ResetStepTutorial() {
    if (TutorialModel* const tour = Find(currentTut)) tour->current_step = 0;
}

void TutorialMapManager::SetFinishTutorial() {
    // The restaurant in which the tour began is used, not the current one.
    if (const TutorialModel* tour = CurrentTut())
        DataManager::GetDataModel().tutorial.SetInt(MarkOf(*tour, restaurant), 1);
}

void TutorialMapManager::SetFinishCurrentTut() {
    // The mark must come first: BreakOff clears currentTut, by which the tour is found.
    SetFinishTutorial();
    BreakOff();
}

void TutorialMapManager::BreakOff() {
    Stop(waiting);
    // Rewinding needs the key, so it comes before the key is cleared. Otherwise the tour would
    // later resume in the middle.
    ResetStepTutorial();
    currentTut.clear();
    UIFocusHelper::Instance()->HideForcus();
    TutorialManager::Hide();
}
