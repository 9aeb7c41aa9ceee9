#include "data/stores/DataManager.h"

ENGINE_COMPONENT(DataManager);
