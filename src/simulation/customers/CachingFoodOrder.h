#pragma once

#include <functional>
#include <string>

#include "engine/scene/SceneObject.h"

/// Pictures of dishes as the player's upgrades have them: in an order, and on the way there.
namespace CachingFoodOrder {

void OnSetupLevel();
/// Puts the dish into a place of an order.
void CreateFoodOrder(const std::string& name, const Ref<SceneObject>& parent);
/// Lets the dish fly.
void CreateFoodToMove(const std::string& name, Vec2 start, Vec2 end, std::function<void()> onComplete = {});
/// After upgrades the pictures are made anew; `all` forgets the restaurant.
void ClearCacheFoodOrder(bool all);

}  // namespace CachingFoodOrder
