#pragma once

#include <memory>
#include <string>

#include "engine/draw/Sprite.h"
#include "engine/scene/SceneObject.h"
#include "simulation/kitchen/ItemEnums.h"

/// What all restaurants share: the templates of the clock, the order bubble and the level's screen layer. It also
/// places the clocks over the kitchen and finds them by item and position.
namespace GeneralResourcesManager {

/// Loads the templates and makes the level's screen layer, once. Throws when something is missing.
void Load();
/// Whether that will go well, as far as the files are concerned. What is missing is logged.
bool CanLoad();
/// Forgets the clocks of the restaurant.
void Reset();

/// An area that takes taps, in front of all else in `parent`.
Ref<SceneObject> MakeTouchArea(const Ref<SceneObject>& parent);
/// A new order bubble below a customer.
Ref<SceneObject> CloneOrderFoodPanel(const Ref<SceneObject>& parent);
/// The scale that a bubble has on the screen, whatever its customer's is.
Vec2 OrderFoodPanelOriginScale();

// The clocks of the restaurant that is built
void BuildTimers(const Ref<SceneObject>& restaurant);
/// After something has moved in the kitchen.
void UpdateTimersPosition();
/// Nothing happens before the level has started.
void ShowFoodTimer(const std::string& name_s, int index_s, FOOD_TIMER_TYPE type_s, float time_s, bool offWhenCompleted);
void HideFoodTimer(const std::string& name_s, int index_s);
void HideFoodTimerAll();
/// `FOOD_TIMER_TYPE_COUNT` asks for nothing. An item without clocks is in no state.
bool FoodTimerInState(const std::string& item, int siblingIndex, FOOD_TIMER_TYPE state);
void ConvertFoodTimerToBoostTimeAndPause(const std::string& name_s, int index_s, float boostTime,
                                         bool offWhenCompleted);

/// Pictures of the recipe menu; none after `isload` was false.
std::shared_ptr<const SpriteAtlas> LoadMenuAtlas(bool isload);

}  // namespace GeneralResourcesManager
