/*
 * Registers the level list of the map as an engine component.
 */
#include "map/screen/UISelectLevel.h"

ENGINE_COMPONENT(UISelectLevel);
