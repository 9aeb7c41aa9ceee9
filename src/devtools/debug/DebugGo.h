#pragma once

#include "framework/core/Singleton.h"

/// Stands in developers' scenes only. Where it is, a level runs without the rest of the game.
class DebugGo final : public SingletonPersistent<DebugGo> {};
