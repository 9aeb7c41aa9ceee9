// Bodies that are still to be built.
#include "level_ui/hud/UIManager.h"
#include "level_ui/popups/GameplayPopupBaseController.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"
#pragma GCC diagnostic ignored "-Wshadow"

ENGINE_COMPONENT(UIManager);
// The template is not used here: no layer is made from it and no listener is added.
void UIManager::Init(const Template& canvas) {}
void UIManager::OnFirstLoadedOrSwitchedRestaurant() {}
void UIManager::OnSetupLevel() {}
void UIManager::OnStartGameplay() {}
void UIManager::OnLevelCompleted() {}
void UIManager::OnQuitGameplay() {}
void UIManager::Reset() {}
void UIManager::SetProcessBarText(int value) {}
void UIManager::SetCountdownText(int value) {}
void UIManager::ActiveCloseBanner(bool active) {}
void UIManager::SetGameplayIconFail(PREVIOUS_GAMEPLAY_STATE mode) {}
void UIManager::SetComboIndex(int index) {}
void UIManager::SetComboFill(float share) {}
void UIManager::SetActiveBoostHappyHourCountdownText(bool on) {}
void UIManager::SetBoostHappyHourCountdownText(const std::string& text) {}
// The action is taken by value and let go when the call returns, without being run. Whoever passes
// one cannot count on it to carry the game on.
void UIManager::ShowBubbleTextAndCoinEffect(Vec2 bubbleWorldPosition, std::function<void()> onDone, bool playCoinUp) {}
void UIManager::ShowLolliopEffect(bool isLollipop, Vec2 bubbleWorldPosition) {}
void UIManager::ShowServeFoodEffect(Vec2 from, Vec2 to) {}
void UIManager::ShowUnlockEffect(Vec2 worldPosition) {}
void UIManager::ShowBubbleCheckEffect(Vec2 worldPosition) {}
void UIManager::PlayEffectComboOnBubble(int index, Vec2 wPosition) {}
// Hands back an empty Ref, so callers have to test the result before they use it.
Ref<GameplayPopupBaseController> GameplayPopupBaseController::Instance() { return {}; }
// Like the effect with a coin, this returns without running the action it was given.
void GameplayPopupBaseController::OnCloseImmediately(Action onHideDone) {}
void GameplayPopupBaseController::UpdateUI() {}
