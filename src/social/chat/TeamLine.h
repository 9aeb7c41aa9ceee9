#pragma once

#include "engine/scene/Component.h"

/// The player's connection to the team.
namespace TeamLine {

/// What is sent without it would be lost unseen.
bool IsOpen();
/// Says there that it is missing, if it is.
bool IsOpenAt(const Component& at);

}  // namespace TeamLine
