#pragma once

// The game speaks the engine's words as its own. Every file of the game gets this through the precompiled header.

namespace engine {}
using namespace engine;
