#pragma once

#include <functional>
#include <memory>

#include "engine/draw/Sprite.h"

/// The pictures of the weekly event, its trophies and the news. Screens open without them all the same.
namespace EventPictures {

/// Reads them, if that hasn't been done yet.
std::shared_ptr<const SpriteAtlas> Load();
/// `otherwise` names the one in its place when there is none of that name.
SpritePtr Named(const std::string& name, const std::string& otherwise = "");
/// One for all restaurants that have none of their own.
SpritePtr OfRestaurant(int restaurant);

}  // namespace EventPictures
