#include "devtools/debug/DebugGo.h"

ENGINE_COMPONENT(DebugGo);
