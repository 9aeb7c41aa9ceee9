/*
 * Takes one play of a level from its set-up through its start to a result or back to the map.
 * OnSetupLevel clears the shared `levelState` and prepares data, kitchen, customers and HUD in
 * turn; OnStartGameplay then raises `LevelStarted`, which most of the level's events need.
 * OnLevelCompleted and OnQuitGameplay both lower it through EndPlay. `isOver` is the latch between
 * them: set-up opens it, and the first result or quit shuts it, so a later result is dropped.
 */
#include "simulation/level/GameplayManager.h"

#include "backend/event/APIEventManager.h"
#include "content/bundles/AssetBundleManager.h"
#include "content/skeleton/SpineController.h"
#include "devtools/debug/DebugGo.h"
#include "engine/base/EnumNames.h"
#include "engine/base/Log.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "framework/core/LogMan.h"
#include "framework/core/SceneName.h"
#include "framework/ui/PopupManager.h"
#include "framework/ui/UIConstants.h"
#include "framework/util/Objects.h"
#include "level_ui/hud/UIManager.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/customers/CachingFoodOrder.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/customers/OrderFoodPanel.h"
#include "simulation/kitchen/RestaurantController.h"
#include "simulation/kitchen/RestaurantUpgradeManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/GameplayPopupBaseController.h"
#include "simulation/level/LevelGoal.h"
#include "simulation/level/LevelOpening.h"
#include "simulation/restaurant/ConfigsManager.h"
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "simulation/restaurant/MorvikUtilities.h"
#include "store/ads/IronSourceController.h"

ENGINE_COMPONENT(GameplayManager);

using Gameplay::ConfigsManager;
using Gameplay::GameplayDataManager;

// Stage 3 gives class 3 and a normal level; 0 or -1 is stored just the same but turns the endless
// run on. OnQuitGameplay turns `IsEndless` off again and leaves `CurrentClass` alone.
void GameplayManager::SetStage(int stage) {
    levelState->CurrentClass = stage;
    levelState->IsEndless = stage <= 0;
}

void GameplayManager::SetIsActiveLogMan(bool on) {
    if (DebugGo::IsInstanced()) return;  // a developer looks after the log
    if (const auto log = Korvane::LogMan::Instance()) {
        log->SetIsActive(on);
        log->Clear();
    }
}

void GameplayManager::OnCreate() {
    SingletonPersistent::OnCreate();
    // The screen can change while no restaurant is built, hence the check for the kitchen in
    // FitScreen.
    Screen::Resized->Add(this, &GameplayManager::FitScreen);
}

/// In this order, since a lesson points at what has moved.
void GameplayManager::FitScreen() {
    if (const auto kitchen = RestaurantController::Instance()) kitchen->FitScreen();
    UIManager::Instance()->FitScreen();
    TutorialManager::PlaceAgain();
}

void GameplayManager::OnFirstLoadedRestaurant() {
    UIManager::Instance()->OnFirstLoadedOrSwitchedRestaurant();
    // The dishes become siblings of the item in front of the customers. Without that item their
    // container is created with no parent.
    const auto front = GameplayHierachyManager::Instance()->BackgroundItemFrontofCustomersTransfrom();
    const auto dishes = Korvane::Utilities::CreateRectTransformGo("ServeFoods", front ? front->Parent() : nullptr);
    if (dishes) GetOrCreateComponent<Canvas>(dishes)->taps = false;
    // OnLevelCompleted destroys the children of this container but keeps the container, so one per
    // restaurant is enough for repeated plays.
    APIManager::ServeFoodParentTransform = dishes;
}

// With `startGame` false the level stays prepared but not started: mistakes and orders that run
// out are ignored until somebody calls OnStartGameplay.
void GameplayManager::OnSetupLevel(bool cleanPreviousPlay, bool startGame) {
    // Comes first, since IsMode further down reads the data row that this manager holds.
    GameplayDataManager::Instance().OnSetupLevel();
    LevelState& level = *levelState;
    level.ServedCusNumber = level.ServedFoodNumber = level.LikeNumber = level.ToppingsServedNumber = 0;
    level.Coin = level.CoinByTips = level.CoinByCombo = 0;
    level.LevelStarted = isOver = false;
    level.IsReplayedLevel = APIManager::IsReplay(level.CurrentRestaurant, level.CurrentLevel, -1);
    // `COUNT` means that no reason for an end is known yet. OnBreak relies on it to tell a plain
    // quit from a failure that was already noted.
    level.PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::COUNT;
    score.Reset();
    continues.Reset();

    if (DebugGo::Logs(&DebugGo::logGameModes))
        for (const auto& [mode, name] : EnumNames<MODE_GAMEPLAY>())
            if (IsMode(mode)) Log::Info("asks for " + std::string(name));
    // The end of the previous play left the skeletons paused, and nothing else in the set-up wakes
    // them.
    if (cleanPreviousPlay) Korvane::SpineController::ResumeAll(SPINE_TAG::GAMEPLAY);
    // Only remembered here; the effect waits for OnStartGameplay, which takes the pointer away so
    // that it plays once.
    unlockEffectNoTutItem = LevelOpening::ItemToUnlock();
    TutorialManager::OnSetupLevel();
    if (const auto kitchen = RestaurantController::Instance()) kitchen->OnSetupLevel(cleanPreviousPlay);
    CachingFoodOrder::OnSetupLevel();
    RestaurantUpgradeManager::OnSetupLevel();
    OrderFoodPanel::OnSetupLevel();
    CustomersManager::Instance()->OnSetupLevel();
    boosters.UsePicked();
    UIManager::Instance()->OnSetupLevel();
    if (startGame) OnStartGameplay();
}

// Takes effect once per set-up: a second call finds `LevelStarted` true, and one that comes after
// a result or a quit finds `isOver` true.
void GameplayManager::OnStartGameplay() {
    // A popup that starts the level may close after the level was left.
    if (isOver || levelState->LevelStarted) return;
    levelState->LevelStarted = true;
    if (levelState->IsEndless) APIEventManager::BeginRun();
    // The last play ended with the state for "stopped". Set directly, it makes the first unpaused
    // OnUpdate find nothing to change, while a popup that is already open still causes a real
    // pause.
    levelState->IsPausedOrStoppedAllMotions = BOOL_EXTRA::FALSE;
    APIManager::Track_SetLastLevelPlayed();
    TutorialManager::OnStartGameplay();
    // The row needs no check of its own: IsMode is true for `TIME` only outside the endless run
    // and with a row present.
    if (IsMode(MODE_GAMEPLAY::TIME)) clock.Add(GameplayDataManager::Instance().CurrentGameplayDataRow->timeLevel);
    CustomersManager::Instance()->FireAll(false);
    if (!TutorialManager::IsPlayingTutorialMusic()) APIManager::IsActiveBackgroudMusic(true, false, false);
    UIManager::Instance()->OnStartGameplay();

    if (HierachyItem* item = std::exchange(unlockEffectNoTutItem, nullptr)) {
        // Marked before the effect runs, so the mark doesn't depend on the effect reaching its
        // end.
        LevelOpening::MarkUnlocked(*item);
        Run(item->PlayUpgradeEffect_CRT());
    } else {
        Run(LevelOpening::PlayLaunchEffect_CRT());
    }
}

// The run continues without a new set-up, so coins and counters keep their values. If the data
// manager answers false, the kitchen, the orders and the customers stay as they are.
void GameplayManager::NextEndlessLevel() {
    if (!GameplayDataManager::Instance().OnNextEndlessLevel()) return;
    if (const auto kitchen = RestaurantController::Instance()) kitchen->OnNextEndlessLevel();
    OrderFoodPanel::OnSetupLevel();
    CustomersManager::Instance()->OnNextEndlessLevel();
}

void GameplayManager::OnAddCoin(int value) {
    levelState->Coin += value;
    // The goal is compared with the coins of the whole run. With a goal of 100, going from 90 to
    // 105 moves on. One call moves on by one level at most, even if the coins would reach the
    // following goal too.
    const auto& row = GameplayDataManager::Instance().CurrentGameplayDataRowEndless;
    if (levelState->IsEndless && row && levelState->Coin >= row->Goal) NextEndlessLevel();
}

// Endless runs ask for more orders at 0, and other levels show the number left. A timed level
// shows nothing here, because LevelClock writes to the same banner and text.
void GameplayManager::OnCustomerGoesOn(int remainCusNumber) {
    if (levelState->IsEndless) {
        if (remainCusNumber <= 0) CustomersManager::Instance()->GainOrdersInEndless();
    } else if (!IsMode(MODE_GAMEPLAY::TIME)) {
        UIManager::Instance()->ActiveCloseBanner(remainCusNumber <= 0);
        UIManager::Instance()->SetCountdownText(remainCusNumber);
    }
}

bool GameplayManager::IsMode(MODE_GAMEPLAY mode) const { return CurrentHasMode(mode); }
bool GameplayManager::CurrentIsWin() const { return LevelGoal::IsReached(); }

bool GameplayManager::IsMode_Coin_or_Like_or_ServedFood() const {
    return IsMode(MODE_GAMEPLAY::COIN) || IsMode(MODE_GAMEPLAY::LIKE) || IsMode(MODE_GAMEPLAY::SERVED_FOOD);
}

// The caller sets the reason of a failure before this is called; only a win writes its own.
void GameplayManager::OnLevelCompleted(bool isWin) {
    // The clock and the last customer can both bring an end. The first one counts, so the result
    // is reported once.
    if (std::exchange(isOver, true)) return;
    UIManager& hud = *UIManager::Instance();
    hud.SetActiveBoostHappyHourCountdownText(false);
    CustomersManager::Instance()->OnShutdown();
    if (const Ref<SceneObject> dishes = *APIManager::ServeFoodParentTransform)
        for (const auto& dish : dishes->Children()) dish->Destroy();

    if (isWin) {
        // Replaces any failure noted earlier, so the lookup of a failed condition below finds
        // nothing after a win.
        levelState->PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::WON;
        score.Conclude();
    }
    EndPlay();  // not before the boosters have counted
    APIManager::OnLevelCompleted(isWin, levelState->Coin);
    // Just a customer who left, burnt food and trashed food have an icon. A missed goal such as
    // `NOT_ENOUGH_COINS` has no condition and skips this.
    if (LevelCondition::Of(levelState->PreviousGameplayState)) {
        hud.SetGameplayIconFail(levelState->PreviousGameplayState);
        APIManager::PlaySound(TypeAudio::Sound_Error, true);  // what played in the level has ended
    }
    // It has to be a stop: EndPlay has lowered `LevelStarted`, and PauseAllMotions refuses a pause
    // or a resume from then on.
    PauseAllMotions(true, false);
    TutorialManager::OnLevelCompleted();
    hud.OnLevelCompleted();
    // The endless run gets its own popup whatever `isWin` says.
    PopupManager::Instance()->OpenPopupWindows(levelState->IsEndless ? UIConstants::UIGameLoseEndless
                                               : isWin               ? UIConstants::UIGameWin
                                                                     : UIConstants::UIGameLose);
}

// Runs twice when a result is followed by the way to the map, so each step here has to bear being
// repeated.
void GameplayManager::EndPlay() {
    levelState->LevelStarted = false;
    boosters.Reset();
    popups.Forget();
}

void GameplayManager::OnLevelCompletedButtonPressed_Great() {
    APIManager::StopSound(TypeAudio::Game_Win);
    OnQuitGameplay();
}

void GameplayManager::OnLevelCompletedButtonPressed_Cancel() {
    APIManager::StopSound(TypeAudio::Game_Lose);
    OnQuitGameplay();
}

void GameplayManager::OnLevelCompletedButtonPressed_Retry() {
    // Without a heart nothing is torn down: the offer to buy one opens, and the sound of the
    // result goes on.
    if (!APIManager::HasHearts()) return PopupManager::Instance()->OpenPopupWindows(UIConstants::UIBuyHeart);
    APIManager::StopSound(TypeAudio::Game_Lose);
    LoadRestaurantManager::PlayAgain();
}

// A reason that is already noted survives: after a refused warning for burnt food it stays
// `BURNT`, while leaving without a failure becomes `QUIT_GAMEPLAY`. `wannaWin` matters only when
// staying, `forceUnloadRest` only when leaving.
void GameplayManager::OnBreak(bool keepStayingGameplay, bool wannaWin, bool forceUnloadRest) {
    if (levelState->PreviousGameplayState == PREVIOUS_GAMEPLAY_STATE::COUNT)
        levelState->PreviousGameplayState = PREVIOUS_GAMEPLAY_STATE::QUIT_GAMEPLAY;
    if (keepStayingGameplay)
        OnLevelCompleted(wannaWin);
    else
        OnQuitGameplay(forceUnloadRest);
}

// Unlike OnLevelCompleted this doesn't stop at `isOver`, because the buttons of the result lead
// here too. It reports no result of its own.
void GameplayManager::OnQuitGameplay(bool forceUnloadRest) {
    isOver = true;
    CustomersManager::Instance()->OnShutdown();
    EndPlay();
    GameplayPopupBaseController::Discard();
    TutorialManager::OnQuitGameplay();  // it has music of its own
    APIManager::StopBackgroudMusic();
    PauseAllMotions(true, false);
    UIManager::Instance()->OnQuitGameplay();
    // The flag is captured by value, since the action may run after this method has returned.
    // OnSync sets it when the local save is given up.
    PopupManager::Instance()->CreatLoadingScene(SceneName::SCENE_MAP, [forceUnloadRest] {
        if (forceUnloadRest) LoadRestaurantManager::CheckAndUnloadPreviousRest(true);
    });
    GameplayHierachyManager::Instance()->SetIsActive(false);
    // Has to be noted before the next line clears `IsEndless`.
    levelState->LastPlayModeIsEndless = levelState->IsEndless ? BOOL_EXTRA::TRUE : BOOL_EXTRA::FALSE;
    levelState->IsEndless = false;
    SetIsActiveLogMan(false);
}

void GameplayManager::Dispose() {
    UIManager::Instance()->Reset();
    GeneralResourcesManager::Reset();
    ConfigsManager::Instance().Reset(-1);
    CustomersManager::Instance()->Dispose();  // before the restaurant goes
    if (const auto kitchen = RestaurantController::Instance()) kitchen->Owner().Destroy();
    GameplayDataManager::Instance().Dispose(-1);
    LoadRestaurantManager::Dispose();
    RestaurantUpgradeManager::Dispose(-1);
    TutorialManager::Dispose();
    CachingFoodOrder::ClearCacheFoodOrder();
    Korvane::AssetBundleManager::Instance().Dispose(true);
    // A plain pointer that owns nothing; kept, it could point into the restaurant that was just
    // destroyed.
    unlockEffectNoTutItem = nullptr;
}

// Outside of debugging, a replayed level or a missing ad rules the button out. After that,
// restaurant 2 and later have it at once, while the first one also depends on the level reached.
bool GameplayManager::IsAllowedAdsButton() const {
    if (DebugGo::IsInstanced()) return true;
    if (levelState->IsReplayedLevel || !IronSourceController::IsShowDoubleCoin()) return false;
    return levelState->CurrentRestaurant > 1 ||
           MorvikUtilities::IsLowerOrEqualsCurrentLevel(APIManager::LevelToReachAdsButton(), 1);
}
