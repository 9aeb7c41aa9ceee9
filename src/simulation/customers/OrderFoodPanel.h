#pragma once

#include <algorithm>
#include <string>
#include <vector>

#include "simulation/customers/Patience.h"
#include "simulation/level/OrderDeal.h"

/// A customer's order in its bubble: up to three dishes, which are ticked off as they are served, and the patience that
/// is left.
class OrderFoodPanel final : public Component {
public:
    Child<Patience> patience{this, "patience"};

    /// How long customers wait in this level.
    static void OnSetupLevel() { Patience::OnSetupLevel(); }

    const std::string& Name() const;  ///< of the customer
    Vec2 WorldPosition() const { return Owner().Position(); }

    /// Its scale when it is open.
    void SetOpenScale(Vec2 to) { openScale = to; }

    /// What it will show once it opens. Throws when there is no room for it.
    void SetOrder(const Order& order);
    /// From an order to the closing of the bubble.
    bool HasOrder() const { return hasOrder; }
    bool IsCompleted() const;
    /// The customer waits for dishes.
    bool IsWaiting() const { return state != State::Hidden && !IsCompleted(); }
    bool Wants(const std::string& dish) const { return IsWaiting() && std::ranges::count(wanted, dish) > 0; }
    /// Whether dishes can be served to it.
    bool IsActiveBubble() const { return state == State::Open; }

    void Open();
    void Close();

    /// The place in the order that wants the dish, which no other dish gets from now on; -1 when there is none.
    int IndexOf(const std::string& name);
    /// Books a served dish.
    void SetCompleteItem(int index_s, const std::string& name, bool handleCombo);

    void ActiveBoost_HappyHour(bool active);
    /// Serves all that is left. False when that is nothing.
    bool ActiveBoost_Lollipop();

    void OnCreate() override;

private:
    enum class State { Hidden, Opening, Open };

    void OnOpened();
    void OnRanOut();
    void CheckDone(const Ref<SceneObject>& slot);

    Children<SceneObject> slots{this, "dishes"};  // each with a check mark, and then the picture of the dish

    std::vector<std::string> wanted;  // by slot; empty once it is served
    State state = State::Hidden;
    Vec2 openScale{1, 1};
    bool hasOrder = false;
};
