#pragma once

#include <functional>
#include <string>
#include <vector>

#include "framework/core/Singleton.h"
#include "simulation/level/OrderDeal.h"

class OrderFoodPanel;

/// Brings the customers of a level in, one after the other, each with the next order, and sends them off again.
class CustomersManager final : public SingletonPersistent<CustomersManager> {
public:
    // When a restaurant is built
    /// Throws when its customers can't be read.
    void LoadCustomers(int restaurant);
    void SetupCustomers(int restaurant_s, const Ref<SceneObject>& customersFatherTransform_s);
    /// Forgets the restaurant, or all with -1. The customers themselves stay for the next one.
    void Dispose(int rest);

    // For each level
    void OnSetupLevel();
    void OnNextEndlessLevel() { ResetFireCallInterval(); }
    void ResetFireCallInterval();
    /// Calls the first customers, or some more after the last ones.
    void FireAll(bool isNeedMoreCus);
    void GainOrdersInEndless();
    void OnShutdown();
    int RemainOrdersCount() const;
    /// Whether anybody walks in or out, sits, or is about to come.
    bool HasCustomers() const;

    // What happens to a customer, by name
    void OnReachedIdle(const std::string& cus);
    void OnReachedSad(const std::string& cus);
    void OnReachedAngry(const std::string& cus);
    void OnCompletedServeItem(const std::string& cus);
    void OnOrderCompleted(const std::string& cus);
    void OnOrderTimeOver(const std::string& cus);
    /// A call for later, also while the level is paused. Nothing happens if the customer has left by then: who comes
    /// again under that name, maybe in the next play, is another one.
    void After(double seconds, const std::string& cus, std::function<void()> call);

    /// Gives the dish to the least patient customer who wants it: calls `found` with the order and its place there.
    bool FindPanel(const std::string& name, const std::function<void(OrderFoodPanel& panel, int slot)>& found);
    std::vector<OrderFoodPanel*> CurrentOrderedActiveBubbles() const;
    bool HasBubbleActiveAndNotCompleted() const;

    // Boosters
    void ActiveBoost_Lollipop(bool all);
    void ActiveBoost_HappyHour(bool active);
};
