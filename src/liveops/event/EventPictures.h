#pragma once

#include <functional>
#include <memory>

#include "engine/draw/Sprite.h"

/// What the screens of the weekly event show. Without the pictures they open all the same.
namespace EventPictures {

/// Reads them, if that hasn't been done yet.
std::shared_ptr<const SpriteAtlas> Load();
SpritePtr Named(const std::string& name);
/// One for all restaurants that have none of their own.
SpritePtr OfRestaurant(int restaurant);

}  // namespace EventPictures
