#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "base/Static.h"

namespace engine {

/// Finds the asset that a layout or other content names, such as a sprite by "atlas/name"; throws NotFound when there
/// is none. `Resources` sets one for each kind.
template <class T>
inline Static<std::function<std::shared_ptr<const T>(std::string_view name)>> FindAsset;

/// So that a `Field<SpritePtr>` takes the name of a sprite, and so on.
template <class T>
void ReadText(std::string_view name, std::shared_ptr<const T>& out) {
    out = name.empty() || !*FindAsset<T> ? nullptr : FindAsset<T>.Get()(name);
}

}  // namespace engine
