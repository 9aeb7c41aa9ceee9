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
/// The next level takes the pictures anew: after upgrades, and for another restaurant.
void ClearCacheFoodOrder();

}  // namespace CachingFoodOrder
