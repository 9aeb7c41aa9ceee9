#pragma once

#include <functional>
#include <string>

#include "base/Json.h"

namespace engine {

/// What a skeleton's readable source may refer to. Both throw for an unknown name.
struct SkeletonSources {
    std::function<JsonValue(const std::string& name)> skeleton;
    std::function<JsonValue(const std::string& name)> motion;
};

/// Puts in what the source only refers to, so that a Skeleton can be read from the result:
/// `like` names a skeleton that it takes everything from and changes in parts; `use` in an animation names a shared
/// motion, stretched to the animation's own length, whose tracks stand beside the animation's own.
JsonValue ResolveSkeleton(const JsonValue& source, const SkeletonSources& sources);

}  // namespace engine
