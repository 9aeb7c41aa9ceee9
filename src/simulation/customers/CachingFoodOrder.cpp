/*
 * Builds the picture of a dish from a template of the restaurant's content and puts in the sprites
 * that are kept in one shared map. OnSetupLevel fills the map, MakeFood reads it for orders and
 * for flying dishes, and ClearCacheFoodOrder empties it. Setup has to come before the first dish
 * of a level.
 */
#include "simulation/customers/CachingFoodOrder.h"

#include <map>

#include "engine/base/Log.h"
#include "engine/base/Static.h"
#include "engine/time/Tween.h"
#include "engine/ui/Image.h"
#include "simulation/bridge/APIManager.h"
#include "simulation/restaurant/LoadRestaurantManager.h"

namespace CachingFoodOrder {

static Static<std::map<std::string, SpritePtr>> dicSpriteFood;

void OnSetupLevel() {
    if (dicSpriteFood->empty()) dicSpriteFood = LoadRestaurantManager::Content().GetBubbleSprites();
}

/// Each picture in it shows the sprite that it is called after. None, with an error, for an unknown dish.
static Ref<SceneObject> MakeFood(const std::string& name, const Ref<SceneObject>& parent) {
    const auto object = LoadRestaurantManager::Content().GetGameplaySupportObject(name);
    if (!object) {
        Log::Error("food order not contain key " + name);
        return {};
    }
    const Ref<SceneObject> food = object->Make(parent);
    // A picture whose object name isn't in the map keeps the sprite of the template.
    for (const Ref<Image>& picture : food->AllBelow<Image>())
        if (const auto sprite = dicSpriteFood->find(picture->Owner().Name()); sprite != dicSpriteFood->end())
            picture->sprite = sprite->second;
    return food;
}

void CreateFoodOrder(const std::string& name, const Ref<SceneObject>& parent) { MakeFood(name, parent); }

void CreateFoodToMove(const std::string& name, Vec2 start, Vec2 end, std::function<void()> onComplete) {
    constexpr float startScale = 1.4f;
    constexpr double timeMove = 0.25;
    const Ref<SceneObject> food = MakeFood(name, *APIManager::ServeFoodParentTransform);
    // For an unknown dish onComplete isn't called.
    if (!food) return;
    food->SetPosition(start);
    food->SetScale(startScale);
    ScaleTo(food, 1, timeMove).Real();
    // Scaling and moving both take 0.25, so the dish shrinks from 1.4 to 1 just as it lands.
    MoveWorldTo(food, end, timeMove).Real().OnDone([food, onComplete = std::move(onComplete)] {
        if (onComplete) onComplete();
        food->Destroy();
    });
}

void ClearCacheFoodOrder() { dicSpriteFood->clear(); }

}  // namespace CachingFoodOrder
