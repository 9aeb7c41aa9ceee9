#include <algorithm>

#include "content/bundles/AssetBundleSupport.h"
#include "data/stores/DataManager.h"
#include "engine/time/Tween.h"
#include "framework/ui/Shortcuts.h"
#include "level_ui/focus/GetWorldPos.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/map_tutorial/TutorialActions.h"
#include "level_ui/map_tutorial/TutorialMapManager.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "map/rules/APIItemMapSupport.h"
#include "map/screen/MapController.h"
#include "simulation/level/GameplayManager.h"

// How a guided tour of the map runs.

static DataManagerBase& Flags() { return DataManager::GetDataModel().tutorial; }

static bool IsFinished(const std::string& tour) { return Flags().GetInt(tour) == 1; }

static const StepTutorialModel* NextStep(const TutorialModel& tour) {
    const auto next = static_cast<std::size_t>(tour.current_step);
    return next < tour.list_step.size() ? &tour.list_step[next] : nullptr;
}

/// The store opens for these.
static bool BeginsInStore(const std::string& tour) { return tour == "buy_teflon" || tour == "buy_flashfry"; }

/// Nobody is led to what isn't there: a tour waits for the screen that has what it points at.
static bool CanGoOn(const TutorialModel& tour) {
    if (BeginsInStore(tour.key_tut)) return AssetBundleSupport::GetAssetModelUI("UIStore") != nullptr;
    const StepTutorialModel* next = NextStep(tour);
    return !next || next->obj_focus.empty() || GetWorldPos::Find(next->obj_focus);
}

TutorialModel* TutorialMapManager::Find(const std::string& key) {
    const auto found = std::ranges::find(ListTutorial, key, &TutorialModel::key_tut);
    return found == ListTutorial.end() ? nullptr : &*found;
}

const TutorialModel* TutorialMapManager::FindCalledFor() {
    const auto ready = [this](const std::string& key) -> const TutorialModel* {
        const TutorialModel* tour = IsFinished(key) ? nullptr : Find(key);
        return tour && CanGoOn(*tour) ? tour : nullptr;
    };
    struct Call {
        const char *flag, *key;
    };
    static constexpr Call calls[]{{"cache_tut_heart", "tut_lose_heart"},
                                  {"cache_double_coin", "buy_double_coin"},
                                  {"cache_teflon", "buy_teflon"},
                                  {"cache_flashfry", "buy_flashfry"}};
    for (const auto& [flag, key] : calls)
        if (const TutorialModel* tour = Flags().GetInt(flag) == 1 ? ready(key) : nullptr) return tour;
    const bool hasKeys =
        GameplayManager::Level->CurrentRestaurant == 1 && APIItemMapSupport::CheckEnoughKeyToUnlockRest(1);
    return hasKeys ? ready("unlock_rest") : nullptr;
}

const TutorialModel* TutorialMapManager::FindDue(LocationTutorial location, int level) {
    const int restaurant = GameplayManager::Level->CurrentRestaurant;
    if (const TutorialModel* tour = FindCalledFor()) {
        if (BeginsInStore(tour->key_tut)) UIUtils::OpenStoreTab(restaurant, STORE_TYPE::BOOSTER);
        return tour->location == location ? tour : nullptr;
    }
    const auto found = std::ranges::find_if(ListTutorial, [&](const TutorialModel& tour) {
        return tour.location == location && tour.res_id == restaurant && tour.level_show <= level &&
               !IsFinished(tour.key_tut) && CanGoOn(tour);
    });
    return found == ListTutorial.end() ? nullptr : &*found;
}

bool TutorialMapManager::CheckHasTutorialByLevel(LocationTutorial localtion, int lvOnSelectLv) {
    DataModel& save = DataManager::GetDataModel();
    // Who has all lives again needn't hear of the lost one.
    if (save.currency.Heart() == 5 && !IsFinished("tut_lose_heart") && Flags().GetInt("cache_tut_heart") == 1)
        Flags().SetInt("cache_tut_heart", 0);
    const int passed = save.Restaurant(GameplayManager::Level->CurrentRestaurant).Levels();
    const TutorialModel* due = FindDue(localtion, lvOnSelectLv < 0 ? passed : lvOnSelectLv - 1);
    currentTut = due ? due->key_tut : "";
    return due;
}

void TutorialMapManager::ActiveTutorial() {
    TutorialModel* const tour = Find(currentTut);
    if (!tour) return;
    const StepTutorialModel* const next = NextStep(*tour);
    const bool isLostHeart = tour->key_tut == "tut_lose_heart";
    if (!next) {
        SetFinishCurrentTut();
        if (const auto map = MapController::Instance(); map && isLostHeart) map->CanAutoPopLists();
        return;
    }
    ++tour->current_step;
    if (isLostHeart) SetFinishTutorial();
    ShowStep(*next, next->allow_tap_bg == 1 && tour->key_tut != "tut_rate");
}

static Focus HoleOf(const StepTutorialModel& step) {
    return {.center = GetWorldPos::Of(step.obj_focus),
            .size = {step.w_focus, step.h_focus},
            .isShowImage = step.is_circle != 0,
            .handIndex = step.is_hand == 1 ? UIFocusHandAnim::CLICK : UIFocusHandAnim::NONE,
            .handDirection = step.hand_direction};
}

void TutorialMapManager::ShowStep(const StepTutorialModel& step, bool mayTapBeside) {
    const auto doAndGoOn = [this, anchor = step.obj_focus](const std::string& action, bool goesOn = true) {
        return [=, this] {
            if (action == "finish_tut") return SetFinishCurrentTut();
            DoTutorialAction(action, anchor);
            if (goesOn) ActiveTutorial();
        };
    };
    TutorialManager::LoadBundle();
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
    if (step.delay_focus > 0) Delay(this, step.delay_focus, [this] { ReCheckPositonForcus(); }).Real();
}

void TutorialMapManager::ReCheckPositonForcus() {
    const TutorialModel* const tour = CurrentTut();
    if (!tour || tour->current_step == 0) return;
    UIFocusHelper::Instance()->ChangeOldFocusPositionSize(
        HoleOf(tour->list_step[static_cast<std::size_t>(tour->current_step - 1)]));
}

void TutorialMapManager::ResetStepTutorial() {
    if (TutorialModel* const tour = Find(currentTut)) tour->current_step = 0;
}

void TutorialMapManager::SetFinishTutorial() {
    if (!currentTut.empty()) Flags().SetInt(currentTut, 1);
}

void TutorialMapManager::SetFinishCurrentTut() {
    SetFinishTutorial();
    ResetStepTutorial();
    currentTut.clear();
    UIFocusHelper::Instance()->HideForcus();
    TutorialManager::Hide();
}
