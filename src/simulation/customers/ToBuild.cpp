// Bodies that are still to be built.
#include "engine/time/Tween.h"
#include "simulation/customers/CachingFoodOrder.h"
#include "simulation/customers/CustomersManager.h"
#include "simulation/customers/OrderFoodPanel.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"
#pragma GCC diagnostic ignored "-Wshadow"

ENGINE_COMPONENT(CustomersManager);
void CustomersManager::LoadCustomers(int restaurant) {}
void CustomersManager::SetupCustomers(int restaurant_s, const Ref<SceneObject>& customersFatherTransform_s) {}
void CustomersManager::Dispose(int rest) {}
void CustomersManager::OnSetupLevel() {}
void CustomersManager::ResetFireCallInterval() {}
void CustomersManager::FireAll(bool isNeedMoreCus) {}
void CustomersManager::GainOrdersInEndless() {}
void CustomersManager::OnShutdown() {}
// Empty braces make a zero here, and false in HasCustomers, so the two answers agree: no orders
// left and nobody there.
int CustomersManager::RemainOrdersCount() const { return {}; }
bool CustomersManager::HasCustomers() const { return {}; }
void CustomersManager::OnReachedIdle(const std::string& cus) {}
void CustomersManager::OnReachedSad(const std::string& cus) {}
void CustomersManager::OnReachedAngry(const std::string& cus) {}
void CustomersManager::OnCompletedServeItem(const std::string& cus) {}
void CustomersManager::OnOrderCompleted(const std::string& cus) {}
void CustomersManager::OnOrderTimeOver(const std::string& cus) {}
// Hands the call on to Delay; `cus` has no part in when or whether it runs. The function comes by
// value and is moved on, so the caller's own variables needn't outlive the wait, except those it
// captured by reference.
void CustomersManager::After(double seconds, const std::string& cus, std::function<void()> call) {
    Delay(seconds, std::move(call));
}
// Answers false without calling `found`, so what a caller does with a panel belongs inside that
// callback, and the result has to be checked.
bool CustomersManager::FindPanel(const std::string& name,
                                 const std::function<void(OrderFoodPanel& panel, int slot)>& found) {
    return {};
}
// An empty list, over which a caller's loop runs zero times. Taking its front element would be
// undefined.
std::vector<OrderFoodPanel*> CustomersManager::CurrentOrderedActiveBubbles() const { return {}; }
bool CustomersManager::HasBubbleActiveAndNotCompleted() const { return {}; }
void CustomersManager::ActiveBoost_Lollipop(bool all) {}
void CustomersManager::ActiveBoost_HappyHour(bool active) {}
void OrderFoodPanel::OnSetupLevel() {}
// The result is a reference, so the string has to outlive the call, which a static one does. All
// panels share it.
const std::string& OrderFoodPanel::Name() const {
    static std::string none;
    return none;
}
Vec2 OrderFoodPanel::WorldPosition() const { return {}; }
void OrderFoodPanel::SetCompleteItem(int index_s, const std::string& name, bool handleCombo) {}
void CachingFoodOrder::OnSetupLevel() {}
void CachingFoodOrder::CreateFoodOrder(const std::string& name, const Ref<SceneObject>& parent) {}
void CachingFoodOrder::ClearCacheFoodOrder(bool all) {}
OrderFoodPanel::OrderFoodPanel(const Ref<SceneObject>&) {}
void CachingFoodOrder::CreateFoodToMove(const std::string& name, Vec2 start, Vec2 end,
                                        std::function<void()> onComplete) {}
