/*
 * Makes DebugMan, which holds one logging switch, a component of the engine.
 */
#include "devtools/debug/DebugMan.h"

namespace GlobalKorvanes {
ENGINE_COMPONENT(DebugMan);
}
