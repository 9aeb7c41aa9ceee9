#pragma once

#include "engine/ui/Image.h"

/// What a restaurant looks like in lists and on buttons.
namespace RestaurantPicture {

/// The picture that the server has for it, otherwise its house; a building site for a restaurant that there isn't yet.
void Show(const Ref<Image>& image, int restaurant);

}  // namespace RestaurantPicture
