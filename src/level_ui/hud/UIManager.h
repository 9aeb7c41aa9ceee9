#pragma once

#include <functional>
#include <string>

#include "data/level/BoostType.h"
#include "data/level/LevelState.h"
#include "engine/draw/Sprite.h"
#include "engine/scene/Singleton.h"

namespace engine {
class Template;
}
class BoosterButton;
class UIConfigs;

/// The screen layer over a level: goal, clock, conditions, combo, boosters, and the effects of serving. The level
/// driver, the kitchen and the guests tell it what to show.
class UIManager final : public SingletonPersistent<UIManager> {
public:
    /// Makes the layer from its template, once.
    void Init(const Template& canvas);
    /// The boosters stay clear of a notch.
    void FitScreen();

    // The road of a level
    void OnFirstLoadedOrSwitchedRestaurant();
    void OnSetupLevel();
    void OnStartGameplay();
    void OnLevelCompleted();
    void OnQuitGameplay();
    void Reset();

    void SetProcessBarText(int value);
    /// Seconds or customers that are left.
    void SetCountdownText(int value);
    void ActiveCloseBanner(bool active);
    void SetGameplayIconFail(PREVIOUS_GAMEPLAY_STATE mode);
    /// -1 puts the combo out.
    void SetComboIndex(int index);
    void SetComboFill(float share);
    void SetActiveBoostHappyHourCountdownText(bool on);
    void SetBoostHappyHourCountdownText(const std::string& text);

    // For the offers to go on
    /// "12/30"
    std::string ProcessBarText() const;
    SpritePtr ProcessBarSprite() const;

    // Effects, at places of the world
    /// Praise and a coin; with an action the coin is paid, and the action runs one second later.
    void ShowBubbleTextAndCoinEffect(Vec2 bubbleWorldPosition, std::function<void()> onDone, bool playCoinUp);
    void ShowLolliopEffect(bool isLollipop, Vec2 bubbleWorldPosition);
    void ShowServeFoodEffect(Vec2 from, Vec2 to);
    void ShowUnlockEffect(Vec2 worldPosition);
    void ShowBubbleCheckEffect(Vec2 worldPosition);
    void PlayEffectComboOnBubble(int index, Vec2 wPosition);

    // For tutorials
    void ChangeMenuState(bool active);
    bool IsMenuOpen() const;
    /// Whether level and screen layer take taps.
    void SetIsActiveInteractions(bool on);
    void OnBoostButtonPressed(BOOST_TYPE booster);
    void OnPauseButtonPressed();
    Vec2 CountdownWorldPosition() const;
    Vec2 GameplayIconWorldPosition() const;  ///< of the first condition
    Vec2 TopbarIconWorldPosition() const;    ///< of the goal's picture
    Vec2 PauseButtonWorldPosition() const;
    Vec2 MenuWorldPosition() const;
    Vec2 ComboBarWorldPosition() const;
    Vec2 BoostButtonWorldPosition(BOOST_TYPE booster) const;

    // The buttons of the result screens
    void OnLevelCompletedPressed_Great();
    void OnLevelCompletedPressed_Retry();
    void OnLevelCompletedPressed_Cancel();
    /// Says that there is no video just now, unless there is.
    void OnShowedAdsFail(bool isCanShow);

private:
    void LightEvening();
    void OnCurrencyChange();
    void OnGameFocus(bool pause);
    Routine PauseOnceFree();

    Ref<UIConfigs> configs;
    RoutineHandle leaving;
    float boosterBarX = 0;  // on a screen without a notch
};
