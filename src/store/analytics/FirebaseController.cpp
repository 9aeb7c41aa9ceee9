#include "store/analytics/FirebaseController.h"

ENGINE_COMPONENT(FirebaseController);

void FirebaseController::TrackEvent(const std::string& eventName, const AnalyticDatas& paramList) {
    services::Analytics::Instance().Track(eventName, {paramList.begin(), paramList.end()});
}

void FirebaseController::SetUserProperty(const std::string& pName, const std::string& property) {
    services::Analytics::Instance().SetUserProperty(pName, property);
}
