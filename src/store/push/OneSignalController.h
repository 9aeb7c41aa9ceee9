#pragma once

#include "engine/scene/Singleton.h"

/// Notifications from outside. The backend gets to know where they go, with what it is told of the device.
class OneSignalController final : public SingletonPersistent<OneSignalController> {
public:
    /// The push service is told nothing of the player.
    static void SendTag(const std::string&, const std::string&) {}

    void OnStart() override;
};
