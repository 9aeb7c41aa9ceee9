#include "store/contact/ContactUsController.h"

#include "framework/core/NotificationCenter.h"

ENGINE_COMPONENT(ContactUsController);

void ContactUsController::OnDestroy() { NotificationCenter::DefaultCenter().PostNotification(Closed); }
