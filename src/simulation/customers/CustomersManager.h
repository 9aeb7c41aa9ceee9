#pragma once

#include <functional>
#include <string>
#include <vector>

#include "engine/base/Log.h"
#include "engine/scene/Singleton.h"
#include "framework/time/CallInterval.h"
#include "simulation/customers/Customer.h"
#include "simulation/customers/CustomerItemData.h"

/// Brings the customers of a level in, one after the other, each with the next order, and sends them off again.
class CustomersManager final : public SingletonPersistent<CustomersManager> {
public:
    // When a restaurant is built
    /// Throws when its customers can't be read.
    void LoadCustomers(int restaurant);
    void SetupCustomers(const Ref<SceneObject>& customersFatherTransform_s);
    /// They leave the restaurant before it goes, and stay for the next one.
    void Dispose();

    // For each level
    void OnSetupLevel();
    void OnNextEndlessLevel() { ResetFireCallInterval(); }
    void ResetFireCallInterval();
    /// Calls the first customers, or some more after the last ones.
    void FireAll(bool isNeedMoreCus);
    void GainOrdersInEndless();
    void OnShutdown();
    /// How many customers are here, also on their way in or out.
    int ActiveCount() const;
    int RemainOrdersCount() const { return static_cast<int>(orders.size() - nextOrderIndex); }

    // What happens to a customer, by name
    void OnCompletedServeItem(const std::string& cus) { Get(cus).OnCompletedServeItem(); }
    void OnOrderCompleted(const std::string& cus);
    void OnOrderTimeOver(const std::string& cus) { GoOff(Get(cus), false); }
    /// A call for later, also while the level is paused. Nothing happens if the customer has left by then: who comes
    /// again under that name, maybe in the next play, is another one.
    Tween After(double seconds, const std::string& cus, std::function<void()> call) {
        return Get(cus).After(seconds, std::move(call));
    }

    /// Gives the dish to the least patient customer who wants it: calls `found` with the order and its place there.
    bool FindPanel(const std::string& name, const std::function<void(OrderFoodPanel& panel, int slot)>& found);
    /// Those to which dishes can be served, the least patient first.
    std::vector<OrderFoodPanel*> CurrentOrderedActiveBubbles() const;
    bool HasBubbleActiveAndNotCompleted() const;
    /// Also in a bubble that only opens yet.
    bool IsOrdered(const std::string& dish) const;

    // Boosters
    /// Serves the least patient customer, or `all`.
    void ActiveBoost_Lollipop(bool all);
    void ActiveBoost_HappyHour(bool active);

private:
    Customer& Get(const std::string& name) const;
    /// Who has been away for the longest time; none when all are here.
    Ref<Customer> InactiveCus() const;
    int EmptyPositionIndex() const;
    /// In a level with a clock the orders begin again.
    bool HasOrder();
    /// The next customer comes, if there is one with an order and a seat.
    void Fire();
    void GoOff(Customer& customer, bool happy);
    void OnGoOffDone();

    std::vector<Ref<Customer>> customers;  // all that were ever loaded, whatever the restaurant
    CustomerItemDataInRest roster;         // of the restaurant that is built
    Ref<SceneObject> currentFather;        // parent of its customers
    std::vector<Seat> seats;

    std::vector<Order> orders;
    std::size_t nextOrderIndex = 0;
    Korvane::CallInterval arrivals{2, TWEEN_TAG::GAMEPLAY, [this] { Fenced([this] { Fire(); }); }};
    int arriving = 0;  // how many were called and haven't come yet
};
