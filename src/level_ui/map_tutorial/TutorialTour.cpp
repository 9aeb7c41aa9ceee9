#include <algorithm>
#include <map>

#include "data/stores/DataManager.h"
#include "engine/time/Tween.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/Shortcuts.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/focus/GetWorldPos.h"
#include "level_ui/focus/UIFocusHelper.h"
#include "level_ui/goal/LevelGoalController.h"
#include "level_ui/map_tutorial/TutorialMapManager.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "map/rules/APIItemMapSupport.h"
#include "map/screen/WorldMapUIController.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayManager.h"

// How a guided tour of the map runs.

static DataManagerBase& Flags() { return DataManager::GetDataModel().tutorial; }

static void OpenLevel(int level, int stage) {
    if (!APIManager::HasHearts()) return PopupManager::Instance()->OpenPopupWindows(UIConstants::UIBuyHeart);
    if (const auto map = WorldMapUIController::Instance()) map->OnClickBtnLevel(1, level, stage);
}
static void OpenBoosterShop() { UIUtils::OpenStoreTab(GameplayManager::Level->CurrentRestaurant, STORE_TYPE::BOOSTER); }
static void PressPlay() {
    if (const auto goal = LevelGoalController::Instance()) goal->OnClickBtnPlay();
}

template <auto Picker>
static void Pick() {
    if (const auto goal = LevelGoalController::Instance()) ((*goal).*Picker)->OnSetEventBoost();
}

/// What a tap does, by the name that the table has for it. Others only lead to the next step.
static void Act(const std::string& name) {
    static const std::map<std::string, void (*)()> actions{
        {"show_shop", OpenBoosterShop},
        {"active_money_maker", Pick<&LevelGoalController::boostDoubCoin>},
        {"click_noburn", Pick<&LevelGoalController::boostNoBurn>},
        {"click_flash_fry", Pick<&LevelGoalController::boostTime>},
        {"play_level", PressPlay},
        {"play_level8", PressPlay},
        {"tap_select_level", [] { OpenLevel(2, 1); }},
        {"open_lv8", [] { OpenLevel(7, 2); }},
    };
    if (const auto found = actions.find(name); found != actions.end()) found->second();
}

TutorialModel* TutorialMapManager::Current() {
    const auto found = std::ranges::find(ListTutorial, currentTut, &TutorialModel::key_tut);
    return currentTut.empty() || found == ListTutorial.end() ? nullptr : &*found;
}

const TutorialModel* TutorialMapManager::FindDue(LocationTutorial location, int level) const {
    const int restaurant = GameplayManager::Level->CurrentRestaurant;
    struct Pending {
        const char *flag, *key;
        bool inShop;
    };
    static constexpr Pending all[]{{"cache_tut_heart", "tut_lose_heart", false},
                                   {"cache_double_coin", "buy_double_coin", false},
                                   {"cache_teflon", "buy_teflon", true},
                                   {"cache_flashfry", "buy_flashfry", true}};
    std::string wanted;
    const auto pending = std::ranges::find_if(
        all, [](const Pending& each) { return Flags().GetInt(each.flag) == 1 && Flags().GetInt(each.key) == 0; });
    if (pending != std::end(all)) {
        wanted = pending->key;
        if (pending->inShop) OpenBoosterShop();
    } else if (restaurant == 1 && APIItemMapSupport::CheckEnoughKeyToUnlockRest(1)) {
        wanted = "unlock_rest";
    }
    const auto found = std::ranges::find_if(ListTutorial, [&](const TutorialModel& tour) {
        if (tour.location != location) return false;
        return wanted.empty()
                   ? tour.level_show == level && tour.res_id == restaurant && Flags().GetInt(tour.key_tut) == 0
                   : tour.key_tut == wanted;
    });
    return found == ListTutorial.end() ? nullptr : &*found;
}

bool TutorialMapManager::CheckHasTutorialByLevel(LocationTutorial localtion, int lvOnSelectLv) {
    DataModel& save = DataManager::GetDataModel();
    // Who has all lives again needn't hear of the lost one.
    if (save.currency.Heart() == 5 && Flags().GetInt("tut_lose_heart") == 0 && Flags().GetInt("cache_tut_heart") == 1)
        Flags().SetInt("cache_tut_heart", 0);
    const int passed = save.Restaurant(GameplayManager::Level->CurrentRestaurant).Levels();
    const TutorialModel* due = FindDue(localtion, lvOnSelectLv < 0 ? passed : lvOnSelectLv - 1);
    currentTut = due ? due->key_tut : "";
    return due && Flags().GetInt(currentTut) != 1;
}

void TutorialMapManager::ActiveTutorial() {
    TutorialModel* const tour = Current();
    if (!tour) return;
    if (tour->current_step >= std::ssize(tour->list_step)) return Finish();
    const StepTutorialModel step = tour->list_step[static_cast<std::size_t>(tour->current_step++)];
    if (tour->key_tut == "tut_lose_heart") Flags().SetInt(tour->key_tut, 1);
    ShowStep(step, step.allow_tap_bg == 1 && tour->key_tut != "tut_rate");
}

static Focus HoleOf(const StepTutorialModel& step) {
    return {.center = GetWorldPos::Of(step.obj_focus),
            .size = {step.w_focus, step.h_focus},
            .isShowImage = step.is_circle != 0,
            .handIndex = step.is_hand == 1 ? UIFocusHandAnim::CLICK : UIFocusHandAnim::NONE,
            .handDirection = step.hand_direction};
}

void TutorialMapManager::ShowStep(const StepTutorialModel& step, bool mayTapBeside) {
    TutorialManager::LoadBundle();
    if (step.is_bubble == 1)
        TutorialManager::ShowBubble({.content = step.key_multi,
                                     .localPosition = {step.pos_bubbleX, step.pos_bubbleY},
                                     .bubbleScale = {step.bubble_scaleX, step.bubble_scaleY},
                                     .showTapToContinue = step.is_show_tap != 0,
                                     .showEffect = step.is_fx_bubble != 0});
    else
        TutorialManager::Hide();

    Focus hole = HoleOf(step);
    hole.delay = step.delay_focus;
    hole.onClick = [this, name = step.event_call] {
        Act(name);
        ActiveTutorial();
    };
    hole.onClickBackground = [this, name = step.event_bg, mayTapBeside] {
        if (name == "finish_tut") return Finish();
        Act(name);
        if (mayTapBeside) ActiveTutorial();
    };
    UIFocusHelper::Instance()->SetFocusOne(hole);
    if (step.delay_focus > 0) Delay(this, step.delay_focus, [this] { ReCheckPositonForcus(); }).Real();
}

void TutorialMapManager::ReCheckPositonForcus() {
    const TutorialModel* const tour = Current();
    if (!tour || tour->current_step == 0) return;
    UIFocusHelper::Instance()->ChangeOldFocusPositionSize(
        HoleOf(tour->list_step[static_cast<std::size_t>(tour->current_step - 1)]));
}

void TutorialMapManager::ResetStepTutorial() {
    if (TutorialModel* const tour = Current()) tour->current_step = 0;
}

void TutorialMapManager::Finish() {
    ResetStepTutorial();
    Flags().SetInt(currentTut, 1);
    currentTut.clear();
    UIFocusHelper::Instance()->HideForcus();
    TutorialManager::Hide();
}
