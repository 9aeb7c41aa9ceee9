#include "devtools/debug/Hero.h"

ENGINE_COMPONENT(Hero);
