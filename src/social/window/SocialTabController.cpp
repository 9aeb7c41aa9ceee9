/*
 * Registers the tabs' common base with the engine; its defaults are inline.
 */
#include "social/window/SocialTabController.h"

ENGINE_COMPONENT(SocialTabController);
