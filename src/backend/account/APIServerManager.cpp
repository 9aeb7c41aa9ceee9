#include "backend/account/APIServerManager.h"

#include <utility>

ENGINE_COMPONENT(APIServerManager);

void APIServerManager::InvokeDoChooseData() {
    if (const auto ask = std::exchange(doChooseDataCb, nullptr)) ask();
}
