#pragma once

#include <functional>
#include <memory>
#include <string>

#include "content/skeleton/SpineController.h"
#include "engine/scene/Template.h"
#include "framework/ui/RectTransformData.h"
#include "simulation/customers/OrderFoodPanel.h"

/// Where a customer sits, and how long the way there takes.
struct Seat {
    float x = 0;
    double seconds = 0;
};

/// Somebody who comes to the restaurant, orders, and shows what the waiting does to the mood. Hidden while away.
class Customer final : public Component {
public:
    /// Where they come from and go to, on either side; further off on a wide screen.
    static constexpr float HIDE_POSITION_X = 1300;

    /// Away, and so below a parent that outlives every restaurant.
    static Ref<Customer> Make(const Template& character, const std::string& name, const Ref<SceneObject>& parent);

    const std::string& Name() const { return Owner().Name(); }
    OrderFoodPanel& Bubble() const { return *bubble; }
    /// It walks in or out, or sits.
    bool IsHere() const { return Owner().IsActive(); }
    /// Kept for it, until the bubble closes; -1 without one.
    int SeatIndex() const { return IsHere() && bubble->HasOrder() ? seatIndex : -1; }

    /// To its place among the customers of a restaurant. It stays hidden.
    void MoveInto(const Ref<SceneObject>& customers, const Korvane::RectTransformData& place);
    /// Walks in and orders.
    void Come(const Order& order, int toSeat, const Seat& seat);
    /// Is glad about a dish.
    void OnCompletedServeItem();
    /// Is glad, and then ready to leave.
    void OnOrderCompleted(std::function<void()> ready);
    void Leave(bool happy, std::function<void()> gone);
    /// The level is over.
    void Vanish();

    /// A call for later, unless it has left by then. It comes also while the level is paused.
    Tween After(double seconds, std::function<void()> call) { return Delay(visit.get(), seconds, std::move(call)); }

    void OnFixedUpdate() override;

private:
    void Walk(const std::string& animation, float toX, double seconds, std::function<void()> done);
    void OnReached(CUSTOMER_STATE mood);
    const CustomerAnimationState& Animations() const;

    Ref<OrderFoodPanel> bubble;
    std::unique_ptr<Korvane::SpineController> animation;
    std::unique_ptr<Referable> visit;  // from one arrival to the next
    Seat seat;
    int seatIndex = -1;
    int idleCount = 0;
};
