/*
 * Registers the component DebugMan with the engine.
 */
#include "framework/core/DebugMan.h"

namespace GlobalKorvanes {
ENGINE_COMPONENT(DebugMan);
}
