// Bodies that are still to be built.
#include "simulation/kitchen/RestaurantController.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"
#pragma GCC diagnostic ignored "-Wshadow"

ENGINE_COMPONENT(RestaurantController);
// An empty Ref tests as false. BoostersInPlay::Use then skips the change to the kitchen but still
// sets the flag and takes the booster, and GameplayDataManager::UpdateTimeBurnInEndless returns
// before it goes through the kitchen's items.
Ref<RestaurantController> RestaurantController::Instance() { return {}; }
// Gives null whatever the name, so the pointer has to be tested before use.
HierachyItem* RestaurantController::TryGetHierachyItem(const std::string& name) const { return {}; }
void RestaurantController::SetData(int restaurant, KitchenRecords data_s, std::function<void()> onDone,
                                   std::function<void(const std::string& error)> onFail) {}
void RestaurantController::OnSetupLevel(bool cleanPreviousPlay) {}
void RestaurantController::OnNextEndlessLevel() {}
void RestaurantController::SwitchModeInSameRest() {}
void RestaurantController::PerformBoostIcons(IMAGE_MEANING_TYPE type, bool active) {}
void RestaurantController::UpdateTimescalesDurationsFrom_BoostTime(bool instant) {}
void RestaurantController::CheckAndHideAllTimersWhenUsingBoostNoBurnt() {}
void RestaurantController::UpdateUpgrade(const std::string& itemName, const SpritePtr& sprite) {}
void RestaurantController::OnAfterUpgradeAll() {}
HierachyItemPart::~HierachyItemPart() {}
