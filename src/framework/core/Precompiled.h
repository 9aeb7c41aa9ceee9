#pragma once

#include "engine/base/Precompiled.h"
#include "framework/core/Engine.h"
