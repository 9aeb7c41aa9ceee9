// Bodies that are still to be built.
#include "simulation/restaurant/GeneralResourcesManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"
#include "framework/ui/PointerHandlers.h"
#pragma GCC diagnostic ignored "-Wunused-parameter"
#pragma GCC diagnostic ignored "-Wshadow"

void GeneralResourcesManager::Load() {}
void GeneralResourcesManager::Reset() {}
Ref<SceneObject> GeneralResourcesManager::MakeTouchArea(const Ref<SceneObject>& parent) { auto go = SceneObject::Make("TouchGo", parent); go->Add<Korvane::PointerDownHandler>(); return go; }
Ref<SceneObject> GeneralResourcesManager::CloneOrderFoodPanel(const Ref<SceneObject>& parent) { return {}; }
Vec2 GeneralResourcesManager::OrderFoodPanelOriginScale() { return {}; }
void GeneralResourcesManager::BuildTimers(const Ref<SceneObject>& restaurant) {}
void GeneralResourcesManager::UpdateTimersPosition() {}
void GeneralResourcesManager::ShowFoodTimer(const std::string& name_s, int index_s, FOOD_TIMER_TYPE type_s,
                                            float time_s, bool offWhenCompleted) {}
void GeneralResourcesManager::HideFoodTimer(const std::string& name_s, int index_s) {}
void GeneralResourcesManager::HideFoodTimerAll() {}
bool GeneralResourcesManager::FoodTimerInState(const std::string&, int, FOOD_TIMER_TYPE t) { return t == FOOD_TIMER_TYPE::FOOD_TIMER_TYPE_COUNT; }
void GeneralResourcesManager::ConvertFoodTimerToBoostTimeAndPause(const std::string& name_s, int index_s,
                                                                  float boostTime, bool offWhenCompleted) {}
std::shared_ptr<const SpriteAtlas> GeneralResourcesManager::LoadMenuAtlas(bool isload) { return {}; }
void LoadRestaurantManager::LoadGameplay(Entry entry) {}
void LoadRestaurantManager::LoadGameplayEndless(Entry entry) {}
bool LoadRestaurantManager::IsLoadedRestaurant(int rest) { return {}; }
void LoadRestaurantManager::CheckAndUnloadPreviousRest(bool force) {}
void LoadRestaurantManager::Dispose() {}
void LoadRestaurantManager::UpgradeItem(const std::string& itemName) {}
SpritePtr LoadRestaurantManager::MapCommonSprite(const std::string& name) { return {}; }
