#pragma once

#include <optional>
#include <string>

#include "engine/base/Geometry.h"
#include "framework/time/Countdown.h"
#include "simulation/customers/CustomerState.h"

/// Books what is served: coins for each dish, a tip for each order, and combos, which dishes served quickly one after
/// the other build up. It writes into `levelState`.
class LevelScore {
public:
    explicit LevelScore(const Ref<Component>& runner) : comboCountdown(runner) {}
    void Reset();

    /// See `GameplayManager::OnCompletedServeItem`.
    void Book(const std::string& dish, const std::string& cus, Vec2 bubble, CUSTOMER_STATE state, bool handleCombo,
              Vec2 food);
    /// A combo that still grows and a tip on its way count at once, before something is decided by the score.
    void Settle();
    /// What counts in the end, once the goal is reached.
    void Conclude();

private:
    void OnOrderCompleted(const std::string& cus, Vec2 bubble, CUSTOMER_STATE state);
    void PayTip(int coins);
    void HandleCombo(Vec2 food);
    /// Says how many dishes of the same combo came before this one. The longest combo is paid at once.
    int CountCombo();
    /// A combo that isn't continued in time is paid and over.
    void AwaitNextDish();
    void GetCurrentCombo();
    void ShowGoal() const;

    /// There is only one: the next order's tip takes its place.
    std::optional<int> pendingTip;
    int continuousServedCount = 0;  // dishes before this one
    Korvane::Countdown comboCountdown;
};
