/*
 * Decides what a mistake, an empty clock, a popup's button or a question from outside does to the
 * level. Mistakes pass through OnConditionFailed and running out through OnOutOf; both can lead to
 * OnActivePopup, where a warning may still become a win or be dropped. The player's answer then
 * resumes the level or ends it through OnBreak. All pausing goes through PauseAllMotions, which
 * acts only on a change of state.
 */
#include "backend/event/APIEventManager.h"
#include "content/skeleton/SpineController.h"
#include "devtools/debug/DebugGo.h"
#include "engine/base/Log.h"
#include "framework/core/SceneName.h"
#include "framework/rules/HeartController.h"
#include "framework/rules/Surroundings.h"
#include "framework/time/CallInterval.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "level_ui/hud/UIManager.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/GameplayPopupBaseController.h"
#include "simulation/level/LevelGoal.h"
#include "simulation/level/TutorialSwitches.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

// What comes between the player and the goal: mistakes, warnings, pauses, and questions of the game around the level.

using Korvane::Countdown;
using Korvane::SpineController;

// The customer is dealt with in every level; the mode only decides whether it has consequences. A
// lesson that answers true takes the mistake on itself, but the endless run doesn't ask it.
// OnTrashed and OnBurnt follow the same pattern.
void GameplayManager::OnOrderTimeOver(const std::string& cus) {
    if (!levelState->LevelStarted) return;
    CustomersManager::Instance()->OnOrderTimeOver(cus);
    if (levelState->IsEndless || !TutorialManager::OnCusLeaved()) OnConditionFailed(MODE_GAMEPLAY::CUSTOMER_NO_LEAVES);
}

void GameplayManager::OnTrashed(HierachyItemPart& part) {
    if (!levelState->LevelStarted) return;
    APIManager::PlaySound(TypeAudio::Sound_Trash);
    if (levelState->IsEndless || !TutorialManager::OnTrashed(part)) OnConditionFailed(MODE_GAMEPLAY::NO_TRASH);
}

void GameplayManager::OnBurnt(HierachyItemPart& part) {
    if (!levelState->LevelStarted) return;
    APIManager::PlaySound(TypeAudio::Sound_Burned);
    if (levelState->IsEndless || !TutorialManager::OnBurnt(part)) OnConditionFailed(MODE_GAMEPLAY::NO_BURNT);
}

void GameplayManager::OnConditionFailed(MODE_GAMEPLAY mode) {
    if (levelState->IsEndless) {
        // The lookup can't be null, because the three callers pass modes listed in
        // `LevelCondition::all`; a new caller has to keep to that. The reason is set before
        // OnBreak, which would otherwise note a quit.
        levelState->PreviousGameplayState = LevelCondition::Of(mode)->failure;
        OnBreak(true, false);
    } else if (IsMode(mode)) {
        OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, mode});
    }
}

// `RUSH_HOUR` stands for a lack of customers here, whatever the goal of the level is. In a timed
// level the warning is about time instead, so accepting it adds seconds.
void GameplayManager::OnOutOfOrdersAndCustomers() {
    OnOutOf(IsMode(MODE_GAMEPLAY::TIME) ? MODE_GAMEPLAY::TIME : MODE_GAMEPLAY::RUSH_HOUR);
}

void GameplayManager::OnOutOf(MODE_GAMEPLAY what) {
    if (!levelState->LevelStarted) return;
    // Has to come before CurrentIsWin, which reads the counters.
    score.Settle();
    if (CurrentIsWin())
        OnLevelCompleted(true);
    else if (!TutorialManager::OnBeforeShowWarningPopup_NMT_or_NMC(what))
        OnActivePopup({GAMEPLAY_POPUP_TYPE::WARNING, true, what});
}

/// Who has paid to go on needs no other offer once the goal is reached.
bool GameplayManager::IsWonBeforeWarning(MODE_GAMEPLAY mode) {
    // Both are needed: with the goal reached but nothing paid for this mode, the warning still
    // appears; with a payment but no goal, it depends on whether that payment covers it.
    score.Settle();
    return CurrentIsWin() && continues.Taken(mode) > 0;
}

// All early returns come before the level is paused or a current type is written, so a request
// that doesn't open leaves no trace in them.
void GameplayManager::OnActivePopup(const LevelPopupRequest& request) {
    if (!popups.MakeRoom(request)) return;
    const bool isWarning = request.type == GAMEPLAY_POPUP_TYPE::WARNING;
    if (isWarning && IsWonBeforeWarning(request.mode)) return OnLevelCompleted(true);
    if (isWarning && continues.Covers(request.mode)) return;
    if (request.pauseAllMotions) PauseAllMotions(false, true);

    // The buttons of the warning don't say what it was about; they read it from here.
    if (isWarning) CurrentWarningPopupType = request.mode;
    if (request.boost != BOOST_TYPE::BOOST_TYPE_COUNT) CurrentBuyBoosterPopupType = request.boost;
    if (request.type == GAMEPLAY_POPUP_TYPE::PAUSE) APIManager::IsActiveBackgroudMusic(false, false, false);
    LevelPopups::Open(request);
    const bool costsLife = request.type == GAMEPLAY_POPUP_TYPE::LOST_HEART && !HeartController::CheckHasTimeInfinity();
    if (costsLife) TutorialManager::OnLostHeart();
    // The delay isn't given the `GAMEPLAY` tag, whose tweens are paused while the warning is open.
    // Warnings about time or customers get no such lesson.
    if (isWarning && LevelCondition::Of(request.mode))
        Delay(0.1, [mode = request.mode] { TutorialManager::OnAfterShowWarningPopup_NSC(mode); });
}

bool GameplayManager::OnWarningPopupButtonPressed_Deal() {
    // Nothing has changed at this point if the payment fails, so the warning can stay open.
    if (!continues.Pay(CurrentWarningPopupType)) return false;
    PauseAllMotions(false, false);  // the clock shows what it gets before the window has gone
    if (CurrentWarningPopupType == MODE_GAMEPLAY::RUSH_HOUR) CustomersManager::Instance()->FireAll(true);
    // If the customers ran out first, the clock may still be running, and the seconds are added to
    // what is left.
    if (CurrentWarningPopupType == MODE_GAMEPLAY::TIME)
        clock.Add(Gameplay::ConfigsManager::Instance().Main.OfferSecondsWhenOutOfTime);
    return true;
}

// The reason is noted before OnBreak so that it isn't taken for a quit. Burnt food gives `BURNT`;
// running out of time in a coin level gives `NOT_ENOUGH_COINS`.
void GameplayManager::OnWarningPopupButtonPressed_Close() {
    const LevelCondition* failed = LevelCondition::Of(CurrentWarningPopupType);
    levelState->PreviousGameplayState = failed ? failed->failure : LevelGoal::Current().missed;
    OnBreak(true, false);
}

// A booster that is already in force is skipped, so picking it again doesn't use another one.
void GameplayManager::OnPausePopupButtonPressed_Resume(const std::vector<BOOST_TYPE>& picked) {
    for (const BOOST_TYPE booster : picked)
        if (!BoostersInPlay::IsInForce(booster)) boosters.Use(booster);
    APIManager::IsActiveBackgroudMusic(true, true, false);
    if (!TutorialManager::IsPlayingTutorialMusic()) return;
    TutorialManager::SetIsPlayingTutorialMusic(false);  // begins anew, so that the level's waits for its end
    TutorialManager::SetIsPlayingTutorialMusic(true);
}

// A normal level first asks about the heart and then goes to the map without a result. The endless
// run has no such question and ends with its result on the screen.
void GameplayManager::OnPausePopupButtonPressed_Back() {
    if (!levelState->IsEndless) return OnActivePopup({GAMEPLAY_POPUP_TYPE::LOST_HEART});
    if (!DebugGo::IsInstanced()) APIEventManager::SetUpUIBackMap();
    levelState->PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::QUIT_GAMEPLAY;
    OnBreak(true, false);
}

void GameplayManager::OnLostHeartPopupButtonPressed_OK() {
    APIManager::OnLostHeartPopupButtonPressed_OK();
    OnBreak(false, false);
}

// Calling this in every frame is cheap, since PauseAllMotions returns at once when the state is
// already the wanted one.
void GameplayManager::OnUpdate() {
    if (!levelState->LevelStarted) return;
    PauseAllMotions(false, tutorialSwitches->PauseGame || UIManager::Instance()->IsMenuOpen() ||
                               !PopupManager::Instance()->HasOnlyToasts());
}

void GameplayManager::PauseAllMotions(bool isStop, bool isPause) {
    if (!isStop && !levelState->LevelStarted) return;
    const BOOL_EXTRA wanted = isStop ? BOOL_EXTRA::USELESS : isPause ? BOOL_EXTRA::TRUE : BOOL_EXTRA::FALSE;
    // The new state is stored even when it is compared, so two pauses in a row need just one
    // resume.
    if (std::exchange(levelState->IsPausedOrStoppedAllMotions, wanted) == wanted) return;
    if (DebugGo::Logs(&DebugGo::logPauseMotions)) Log::Info(isStop ? "stopped" : isPause ? "paused" : "resumed");
    if (isStop) {
        // A stop can't be taken back by resuming: the tweens are cancelled, not paused. The
        // skeletons are only paused, and OnSetupLevel wakes them for another play.
        Tweens::CancelAll(TWEEN_TAG::GAMEPLAY);
        Countdown::StopAll(COUNTDOWN_TAG::COUNTDOWN_TAG_COUNT);
        SpineController::PauseAll(SPINE_TAG::GAMEPLAY);
        GeneralResourcesManager::HideFoodTimerAll();
    } else if (isPause) {
        SpineController::PauseAll(SPINE_TAG::GAMEPLAY);
        Tweens::PauseAll(TWEEN_TAG::GAMEPLAY);
        Countdown::PauseAll(COUNTDOWN_TAG::GAMEPLAY);
    } else {
        SpineController::ResumeAll(SPINE_TAG::GAMEPLAY);
        Tweens::ResumeAll(TWEEN_TAG::GAMEPLAY);
        Countdown::ResumeAll(COUNTDOWN_TAG::GAMEPLAY);
    }
}

void GameplayManager::OnPressedEscape(const std::string& code) {
    const auto popup = GameplayPopupBaseController::Instance();
    if (code == "pause" || code == "resume") {
        // An open popup already holds the level, so a question from outside must not resume it
        // underneath.
        if (!popup) PauseAllMotions(false, code == "pause");
    } else if (popup) {
        // The level is left only once the popup has hidden, and the driver isn't told, so its
        // closing doesn't call for the next one. Without a popup other codes do nothing.
        popup->OnCloseImmediately([this] { OnBreak(false, false); });
    }
}

// During a tutorial the level isn't paused here, and OnSync accordingly doesn't resume it.
void GameplayManager::OnShowSyncPopup() {
    if (GameUtils::InSceneGamePlay() && !TutorialManager::HasTutorial()) OnPressedEscape("pause");
}

void GameplayManager::OnSync(bool local) {
    if (local) {
        if (GameUtils::InSceneGamePlay() && !TutorialManager::HasTutorial()) OnPressedEscape("resume");
        return;
    }
    // Loading is given up before the scene is looked at, because the answer can arrive while a
    // restaurant is still being entered.
    const bool wasEntering = LoadRestaurantManager::GiveUp();
    if (!GameUtils::InSceneGamePlay()) return LoadRestaurantManager::CheckAndUnloadPreviousRest(true);
    // There is no level to break off yet, so the way to the map is enough.
    if (wasEntering) return PopupManager::Instance()->CreatLoadingScene(SceneName::SCENE_MAP);
    TutorialManager::Dispose();
    // A result may be on the screen. These popups are closed by name; the one registered as
    // `GameplayPopupBaseController` is handled below.
    for (const char* result : {UIConstants::UIGameWin, UIConstants::UIGameLose, UIConstants::UIGameLoseEndless})
        PopupManager::Instance()->DestroyUIPopup(result);
    // Leaves as OnPressedEscape does, but also forces the restaurant to be unloaded.
    if (const auto popup = GameplayPopupBaseController::Instance())
        popup->OnCloseImmediately([this] { OnBreak(false, false, true); });
    else
        OnBreak(false, false, true);
}
