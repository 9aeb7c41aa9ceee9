#include "level_ui/focus/UIFocusHelper.h"

ENGINE_COMPONENT(UIFocusHelper);
