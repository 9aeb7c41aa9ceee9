#pragma once

#include <functional>
#include <string>

#include "framework/core/Singleton.h"
#include "simulation/level/LevelState.h"

namespace engine {
class Template;
}

/// The screen layer over a level: goal, clock, conditions, combo, boosters, and the effects of serving.
class UIManager final : public SingletonPersistent<UIManager> {
public:
    /// Makes the layer from its template, once.
    void Init(const Template& canvas);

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

    // Effects, at places of the world
    /// Praise and a coin; with an action the coin is paid, and the action runs one second later.
    void ShowBubbleTextAndCoinEffect(Vec2 bubbleWorldPosition, std::function<void()> onDone, bool playCoinUp);
    void ShowLolliopEffect(bool isLollipop, Vec2 bubbleWorldPosition);
    void ShowServeFoodEffect(Vec2 from, Vec2 to);
    void ShowUnlockEffect(Vec2 worldPosition);
    void ShowBubbleCheckEffect(Vec2 worldPosition);
    void PlayEffectComboOnBubble(int index, Vec2 wPosition);
};
