#pragma once

#include "engine/base/Json.h"

namespace packer {

struct Kitchen;

/// What melting food becomes in the end.
inline constexpr const char* MeltedState = "melted";

/// Gives the skeleton of each melting assembly an animation for each of its states. The source has it "melted", "still"
/// for the first ingredient alone, and "melt" for all dishes. The pictures of the ingredients hang on its part "food";
/// half-way through "melt" those that can be mixed become the ones called after them with "_soft".
void AddMeltingStates(const Kitchen& kitchen, engine::JsonValue& skeletons);

}  // namespace packer
