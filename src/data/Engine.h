#pragma once

// The game speaks the engine's words as its own. Every file of the game gets this through the precompiled header.

namespace engine {}
using namespace engine;

/// Small tools that know nothing of the rules of the game, see framework/util.
namespace Korvane::Utilities {}
namespace Utilities = Korvane::Utilities;
