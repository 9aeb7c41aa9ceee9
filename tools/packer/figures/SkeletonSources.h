#pragma once

#include "engine/base/Json.h"

namespace packer {

class Source;
struct AtlasSource;
struct Pack;

/// With all that it takes from the shared skeletons and motions.
engine::JsonValue ResolveSkeleton(const Source& source, const engine::JsonValue& skeleton);

/// Adds a skeleton whose pictures lie in that folder of the atlas source; reports those that don't.
void AddSkeleton(const Source& source, const std::string& name, const engine::JsonValue& skeleton,
                 const AtlasSource& pictures, const std::string& folder, Pack& out);

}  // namespace packer
