#include "data/stores/StoredValue.h"

#include "store/analytics/FirebaseController.h"
#include "store/push/OneSignalController.h"

void ReportUserProperty(const char* name, const JsonValue& value, bool pushTag) {
    FirebaseController::SetUserProperty(name, value.Text());
    if (pushTag) OneSignalController::SendTag(name, value.Text());
}
