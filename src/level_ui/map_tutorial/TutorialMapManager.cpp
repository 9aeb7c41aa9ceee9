#include "level_ui/map_tutorial/TutorialMapManager.h"

ENGINE_COMPONENT(TutorialMapManager);
