#include "store/purchases/IAPManager.h"

ENGINE_COMPONENT(IAPManager);
