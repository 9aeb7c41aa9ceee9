/*
 * Registers the holder of the level icons as an engine component.
 */
#include "content/bundles/MapResources.h"

ENGINE_COMPONENT(MapResources);
