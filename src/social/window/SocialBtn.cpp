/*
 * Registers the tab button with the engine; its behaviour is inline in the class.
 */
#include "social/window/SocialBtn.h"

ENGINE_COMPONENT(SocialBtn);
