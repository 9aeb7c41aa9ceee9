#pragma once

#include <functional>

#include "framework/core/Singleton.h"

/// The player's account: signs in, and asks when the server has another save than the device.
class APIServerManager final : public SingletonPersistent<APIServerManager> {
public:
    /// The outcome comes later, as an event.
    void DoLogin() {}

    bool IsChooseData = false;  ///< the player is choosing between two saves
    /// Waits until there is a screen to ask on.
    std::function<void()> doChooseDataCb;
    void InvokeDoChooseData();
};
