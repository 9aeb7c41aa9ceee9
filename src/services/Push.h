#pragma once

#include <string>

#include "engine/base/Event.h"
#include "services/Service.h"

namespace services {

/// Where notifications for this device go. The token is a secret: it is never logged.
struct PushSubscription {
    std::string id, token;
};

struct PushNotification {
    std::string title, text;
};

/// Notifications that reach the player from outside.
class Push : public Service<Push> {
public:
    virtual void Start(const std::string& applicationId) = 0;

    engine::Event<const PushNotification&> Clicked;
    engine::Event<const PushNotification&> Shown;  ///< while the game was open
    engine::Event<bool> PermissionChanged;
    engine::Event<const PushSubscription&> SubscriptionChanged;

    static std::unique_ptr<Push> StandIn();
};

}  // namespace services
