#include "store/analytics/FirebaseController.h"

#include "backend/network/InternetManager.h"
#include "content/download/DownloadController.h"
#include "engine/time/Tween.h"
#include "services/RemoteConfig.h"
#include "store/ads/IronSourceController.h"

ENGINE_COMPONENT(FirebaseController);

void FirebaseController::OnStart() {
    Delay(this, 5, [this] { OnCallStartDownloadController(); }).Real();
    Run(Begin());
}

Routine FirebaseController::Begin() {
    co_await Until([] { return Reachability::State() != NetworkState::Pending; });
    if (InternetManager::HasInternet())
        InitializeFirebase();
    else
        OnCallStartDownloadController();
}

void FirebaseController::InitializeFirebase() {
    services::RemoteConfig& remote = services::RemoteConfig::Instance();
    remote.Start([this, &remote](const std::string& startError) {
        if (!startError.empty()) return OnCallStartDownloadController();
        remote.Fetch([this, &remote](const std::string& error) {
            if (error.empty()) remote.Activate();
            OnCallStartDownloadController();
        });
    });
}

/// The ads may start as well: what they need to know has come, or won't.
void FirebaseController::OnCallStartDownloadController() {
    if (const auto ads = IronSourceController::Instance()) ads->DoInit();
    if (!std::exchange(isCallStartDownloadControler, true)) DownloadController::Instance()->OnCheckToStartGame();
}

void FirebaseController::TrackEvent(const std::string& eventName, const AnalyticDatas& paramList) {
    services::Analytics::Instance().Track(eventName, {paramList.begin(), paramList.end()});
}

void FirebaseController::SetUserProperty(const std::string& pName, const std::string& property) {
    services::Analytics::Instance().SetUserProperty(pName, property);
}
