#pragma once

#include "data/Engine.h"
#include "engine/base/Precompiled.h"

// What much of the game includes anyway.
#include "engine/base/Bytes.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/scene/Binding.h"
#include "engine/scene/Singleton.h"
#include "engine/storage/Settings.h"
