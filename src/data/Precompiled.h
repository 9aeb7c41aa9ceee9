#pragma once

#include "data/Engine.h"
#include "engine/base/Precompiled.h"
