/*
 * Keeps the token and id of the push subscription in the settings and starts the push service; the
 * handler goes in before `Start`, so a change reported while starting is caught too.
 */
#include "store/push/OneSignalController.h"

#include "data/config/BuildSettings.h"
#include "engine/storage/Settings.h"
#include "services/Push.h"

ENGINE_COMPONENT(OneSignalController);

void OneSignalController::OnStart() {
    services::Push& push = services::Push::Instance();
    push.SubscriptionChanged.Add(this, [](const services::PushSubscription& subscription) {
        Log::Info("The push subscription has changed");
        Settings::SetString("onesignal_token", subscription.token);
        Settings::SetString("onesignal_user_id", subscription.id);
    });
    push.Start(BuildSettings::Get().pushApplicationId);
}
