/*
 * Joins the level driver to the widgets over the level. Init makes the layer and has to come
 * first, for nearly everything else goes straight to configs. OnSetupLevel then prepares the
 * widgets for a level, OnStartGameplay begins to listen for the player leaving the program, and
 * OnQuitGameplay ends that. In between, most calls are handed on to the goal bar, the top bar, the
 * recipes or the effects. Goal progress and the closing sign meet in LightEvening, which picks the
 * light for the end of the day.
 */
#include "level_ui/hud/UIManager.h"

#include "data/stores/DataManagerEvent.h"
#include "devtools/debug/DebugGo.h"
#include "engine/assets/Resources.h"
#include "engine/scene/Template.h"
#include "framework/core/MonoManager.h"
#include "framework/rules/Surroundings.h"
#include "framework/ui/Notices.h"
#include "framework/ui/PointerHandlers.h"
#include "framework/util/Effects.h"
#include "framework/util/Objects.h"
#include "framework/util/ThisDevice.h"
#include "level_ui/goal/LevelLooks.h"
#include "level_ui/hud/UIConfigs.h"
#include "level_ui/tutorial/TutorialManager.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/level/GameplayDataManager.h"
#include "simulation/level/GameplayHierachyManager.h"
#include "simulation/level/GameplayManager.h"
#include "simulation/level/LevelGoal.h"

using Korvane::MonoManager;

ENGINE_COMPONENT(UIManager);
ENGINE_COMPONENT(UIConfigs);

// To use them up in the order in which they stand
static constexpr BOOST_TYPE playBoosters[]{BOOST_TYPE::LOLLIPOP, BOOST_TYPE::GROCERIES, BOOST_TYPE::HAPPY_HOUR};

void UIManager::Init(const Template& canvas) {
    configs = canvas.Make(GameplayHierachyManager::Instance()->UICanvasFather())->Get<UIConfigs>();
    // With DebugGo present the booster values do not follow the currency.
    if (!DebugGo::IsInstanced())
        DataManagerEvent::onCurrencyChange->Add(this, [this](DATA_CURRENCY, int) { OnCurrencyChange(); });

    GetOrCreateComponent<Korvane::PointerDownHandler>(configs->pauseButton)->AddAction(0, [this] {
        OnPauseButtonPressed();
    });
    // Has to be read before FitScreen may move the bar; it is the place to return to on a screen
    // without a notch.
    boosterBarX = configs->boosterBar->AnchoredPosition().x;
    FitScreen();
}

// Does nothing before Init and can be repeated whenever the screen changes. With the default limit
// of 2.1, a ratio of 2.17 moves the boosters to notchBoostsPos, while 1.78 puts them back at
// boosterBarX.
void UIManager::FitScreen() {
    if (!configs) return;
    const bool hasNotch = Utilities::ScreenRatio(true) > configs->notchScreenRatio;
    Utilities::SetAnchoredPos_X(configs->boosterBar, hasNotch ? *configs->notchBoostsPos : boosterBarX);
}

void UIManager::OnFirstLoadedOrSwitchedRestaurant() { configs->effects->MoveCoinsToRestaurant(); }

void UIManager::OnSetupLevel() {
    for (const BOOST_TYPE booster : playBoosters) configs->Booster(booster).SetUp();
    SetActiveBoostHappyHourCountdownText(false);

    const SpritePtr goal = ModeLook::Of(LevelGoal::Current().mode).Picture();
    const auto& row = Gameplay::GameplayDataManager::Instance().CurrentGameplayDataRow;
    // A target of 0 means no goal: the bar is full and shows the bare number. That holds for
    // endless levels and for those without a data row.
    configs->goalBar->SetUp(goal, levelState->IsEndless || !row ? 0 : row->winScore);
    // Guests of a rush hour leave coins, too.
    const bool isRushHour = GameplayManager::Instance()->IsMode(MODE_GAMEPLAY::RUSH_HOUR);
    configs->effects->SetGoalPicture(isRushHour ? CoinPicture(levelState->CurrentRestaurant) : goal);
    configs->recipes->SetUp();
    configs->supporter->SetUpTopbar();
    ActiveCloseBanner(false);
}

void UIManager::OnStartGameplay() {
    // Removing first keeps a single listener when a level starts again without OnQuitGameplay in
    // between; otherwise one pause would be answered twice.
    MonoManager::DoOnPause->Remove(this, &UIManager::OnGameFocus);
    MonoManager::DoOnPause->Add(this, &UIManager::OnGameFocus);
    configs->supporter->PopConditions();
    if (MonoManager::Instance()->IsPausing()) OnGameFocus(true);  // somebody left while it was loading
}

void UIManager::OnLevelCompleted() {
    ActiveCloseBanner(false);
    configs->effects->HideCoinsOnTheirWay();
}

void UIManager::OnQuitGameplay() { MonoManager::DoOnPause->Remove(this, &UIManager::OnGameFocus); }

void UIManager::Reset() {
    configs->effects->TakeCoinsBack();
    configs->recipes->Dispose();
}

void UIManager::SetProcessBarText(int value) {
    configs->goalBar->Show(value);
    // Comes after Show because it asks whether the goal is reached. In a time level with a target
    // of 30, the step from 29 to 30 turns a hurried evening into a calm one.
    LightEvening();
}
std::string UIManager::ProcessBarText() const { return configs->goalBar->Progress(); }
SpritePtr UIManager::ProcessBarSprite() const { return configs->goalBar->icon->sprite; }
void UIManager::SetCountdownText(int value) { configs->supporter->SetCountdownText(value); }
void UIManager::SetGameplayIconFail(PREVIOUS_GAMEPLAY_STATE mode) { configs->supporter->SetConditionFailed(mode); }
void UIManager::SetComboFill(float share) { configs->supporter->SetComboFill(share); }

void UIManager::SetComboIndex(int index) {
    if (!DebugGo::IsInstanced()) configs->supporter->SetComboIndex(index);
}

void UIManager::ActiveCloseBanner(bool active) {
    const Ref<SceneObject> banner = configs->closedGo;
    // Can be called again with the same value: the sign neither slides in anew nor jumps.
    if (banner->IsActive() == active) return;
    banner->SetActive(active);
    // Reads from the sign itself whether it is late, so the sign has to be switched before.
    LightEvening();
    Tweens::Cancel(banner);
    // Each change starts from the hidden place. Showing slides in from there within half a second;
    // hiding has no movement, as the sign is already off.
    Utilities::SetAnchoredPos_Y(banner, configs->closeBanner_HidePos);
    if (active) MoveTo(banner, {banner->AnchoredPosition().x, configs->closeBanner_ShowPos}, 0.5);
}

/// Night and red light are for what can still go wrong; whoever has the goal ends the day in a sunset.
void UIManager::LightEvening() {
    const bool isLate = configs->closedGo->IsActive();
    // Only a time level can be in a hurry. One without a target never counts as reached, so it
    // stays in a hurry to the end.
    const bool isHurry = GameplayManager::Instance()->IsMode(MODE_GAMEPLAY::TIME) && !configs->goalBar->IsReached();
    configs->closedHurry->SetActive(isHurry);
    configs->closedCalm->SetActive(!isHurry);
    // The colour is handed over in any case, but isLate decides whether the light is on. So
    // progress made before the sign appears does not light the evening.
    GameplayHierachyManager::Instance()->SetActiveBlackBlur(isLate, isHurry ? configs->hurryLight : configs->calmLight);
}

void UIManager::SetActiveBoostHappyHourCountdownText(bool on) {
    configs->boostHappyHourCountdownText->Owner().SetActive(on);
    // Icon and countdown share one place, so exactly one of them is switched on.
    configs->boostHappyHour->Owner().Child("icon")->SetActive(!on);  // the clock takes its place
}
void UIManager::SetBoostHappyHourCountdownText(const std::string& text) {
    configs->boostHappyHourCountdownText->SetText(text);
}

void UIManager::ShowBubbleTextAndCoinEffect(Vec2 bubbleWorldPosition, std::function<void()> onDone, bool playCoinUp) {
    configs->effects->ShowBubbleTextAndCoinEffect(bubbleWorldPosition, std::move(onDone), playCoinUp);
}
void UIManager::ShowLolliopEffect(bool isLollipop, Vec2 bubbleWorldPosition) {
    // There are two cases only: whatever is not the lollipop flies from the groceries button, with
    // the picture of that button.
    const BoosterButton& button = configs->Booster(isLollipop ? BOOST_TYPE::LOLLIPOP : BOOST_TYPE::GROCERIES);
    configs->effects->FlyBooster(&button.Owner(), button.Picture(), bubbleWorldPosition);
}
void UIManager::ShowServeFoodEffect(Vec2 from, Vec2 to) { configs->effects->ShowServeFoodEffect(from, to); }
void UIManager::ShowUnlockEffect(Vec2 worldPosition) { configs->effects->ShowUnlockEffect(worldPosition); }
void UIManager::ShowBubbleCheckEffect(Vec2 worldPosition) { configs->effects->ShowBubbleCheckEffect(worldPosition); }
void UIManager::PlayEffectComboOnBubble(int index, Vec2 wPosition) {
    configs->effects->PlayEffectComboOnBubble(index, wPosition);
}

void UIManager::OnBoostButtonPressed(BOOST_TYPE booster) { configs->Booster(booster).Press(); }

void UIManager::OnCurrencyChange() {
    // The listener stays on outside of levels, where the buttons need no new values.
    if (!GameUtils::InSceneGamePlay()) return;
    // The news does not say which booster it concerns as far as this goes, so the value of each is
    // refreshed.
    for (const BOOST_TYPE booster : playBoosters) configs->Booster(booster).UpdateBoostValue();
}

// Also called for tutorials and by PauseOnceFree, so a pause after leaving the program presses the
// button and clicks just like a tap.
void UIManager::OnPauseButtonPressed() {
    Utilities::PressEffect(configs->pauseButton, true, 80, 0.05f);
    APIManager::PlaySound(TypeAudio::Sound_Click_Button);
    GameplayManager::Instance()->OnActivePopup({GAMEPLAY_POPUP_TYPE::PAUSE, true});
}

/// The player has left the program: the level waits behind its pause popup.
void UIManager::OnGameFocus(bool pause) {
    // Comes before the checks, so that a return to the program also ends a wait. Whoever is back
    // before the popup could open plays on without it.
    Stop(leaving);
    if (!pause || DebugGo::IsInstanced() || !GameUtils::InSceneGamePlay() || !levelState->LevelStarted ||
        TutorialManager::HasTutorial())
        return;
    // An open recipe menu is closed before the wait for the pause popup begins.
    ChangeMenuState(false);
    Run(leaving, PauseOnceFree());
}

/// Until then the level waits behind what lies over it, which may be about to close.
Routine UIManager::PauseOnceFree() {
    // Toasts do not hold up the pause, but other popups do. The end of the level also ends the
    // wait, or the routine would go on into whatever comes next.
    co_await Until([] { return !levelState->LevelStarted || PopupManager::Instance()->HasOnlyToasts(); });
    // The wait may have ended because the level did, and then there is nothing left to pause.
    if (levelState->LevelStarted) OnPauseButtonPressed();
}

void UIManager::ChangeMenuState(bool active) { configs->recipes->ChangeMenuState(active); }
bool UIManager::IsMenuOpen() const { return configs->recipes->IsOpen(); }

// Both have to be switched together: SetCanTap is for the level, taps for the layer over it.
void UIManager::SetIsActiveInteractions(bool on) {
    GameplayHierachyManager::Instance()->SetCanTap(on);
    configs->uiCanvas->taps = on;
}

static Vec2 PositionOf(const Ref<SceneObject>& object) { return object->Position(); }

Vec2 UIManager::CountdownWorldPosition() const { return PositionOf(&configs->supporter->countdownText->Owner()); }
// Needs at least one icon in the layout. It does not ask whether the icon is shown, so it makes
// sense only for a level with a condition.
Vec2 UIManager::GameplayIconWorldPosition() const { return PositionOf(&configs->supporter->gameplayIcons[0]->Owner()); }
Vec2 UIManager::TopbarIconWorldPosition() const { return PositionOf(&configs->goalBar->icon->Owner()); }
Vec2 UIManager::PauseButtonWorldPosition() const { return PositionOf(configs->pauseButton); }
Vec2 UIManager::MenuWorldPosition() const { return PositionOf(configs->menuButton); }
Vec2 UIManager::ComboBarWorldPosition() const { return PositionOf(configs->supporter->comboObj); }
Vec2 UIManager::BoostButtonWorldPosition(BOOST_TYPE booster) const {
    return PositionOf(&configs->Booster(booster).Owner());
}

void UIManager::OnLevelCompletedPressed_Great() { GameplayManager::Instance()->OnLevelCompletedButtonPressed_Great(); }
void UIManager::OnLevelCompletedPressed_Retry() {
    APIManager::PlaySound(TypeAudio::Sound_Click_Button, true);
    GameplayManager::Instance()->OnLevelCompletedButtonPressed_Retry();
}
void UIManager::OnLevelCompletedPressed_Cancel() {
    GameplayManager::Instance()->OnLevelCompletedButtonPressed_Cancel();
    APIManager::PlaySound(TypeAudio::Sound_Click_Button, true);  // leaving has ended all sounds
}
void UIManager::OnShowedAdsFail(bool isCanShow) {
    if (!isCanShow) UIUtils::ShowMsg("", "NO_ADS_POPUP_CONTENT", "OK");
}
