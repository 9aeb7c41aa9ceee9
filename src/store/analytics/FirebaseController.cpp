/*
 * Brings up analytics and remote settings, then lets the ads and the game's start proceed. Three
 * ways lead to OnCallStartDownloadController: the remote settings have been dealt with, there is
 * no internet, or a timer of 5 seconds has run out; whichever comes first starts the game. A
 * tracking event can begin the initialization too, so it may still follow after a start without
 * internet.
 */
#include "store/analytics/FirebaseController.h"

#include "backend/client/APIConstants.h"
#include "content/download/DownloadController.h"
#include "engine/base/Records.h"
#include "engine/storage/Settings.h"
#include "engine/time/Tween.h"
#include "framework/analytics/GameAnalyticManager.h"
#include "framework/core/InternetManager.h"
#include "services/RemoteConfig.h"
#include "store/ads/IronSourceController.h"
#include "store/analytics/PlayerCountry.h"
#include "store/analytics/RemoteValues.h"

ENGINE_COMPONENT(FirebaseController);

void FirebaseController::OnCreate() {
    SingletonPersistent::OnCreate();
    GameAnalyticManager::onTracking->Add(this, &FirebaseController::InitializeFirebase);
}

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

static void CountSession() {
    constexpr const char* key = "SESSION_COUNT";
    // The first session reports 1 and stores 2 for the next.
    const int session = Settings::GetInt(key, 1);
    GameAnalyticManager::SetUserProperty(key, std::to_string(session));
    Settings::SetInt(key, session + 1);
}

void FirebaseController::InitializeFirebase() {
    // The internet is checked first, so an attempt without it leaves hasBegun false and a later
    // one can still go ahead.
    if (!InternetManager::HasInternet() || std::exchange(hasBegun, true)) return;
    services::Analytics::Instance().Start([](const std::string& error) {
        if (error.empty()) CountSession();
    });
    services::RemoteConfig& remote = services::RemoteConfig::Instance();
    remote.Start([this, &remote](const std::string& startError) {
        if (!startError.empty()) {
            // Lets a later tracking event try again.
            hasBegun = false;
            return OnFetchDataComplete(true);
        }
        remote.Fetch([this, &remote](const std::string& error) {
            // Fetched values are activated before OnFetchDataComplete has them parsed.
            if (error.empty()) remote.Activate();
            OnFetchDataComplete(error.empty());
        });
    });
}

/// After a failed fetch the values of an earlier run count; where the backend is was read from them already.
void FirebaseController::OnFetchDataComplete(bool isFetched) {
    if (isFetched) {
        APIConstants::ParseAPIServerCfg();
        APIConstants::InitAPIServerCfg();
    }
    RemoteValues::ParseAdsConfig();
    RemoteValues::ParseUserPredictionValue();
    OnCallStartDownloadController();
    GetPlayerCountry();
}

/// The ads may start as well: what they need to know has come, or won't.
void FirebaseController::OnCallStartDownloadController() {
    if (const auto ads = IronSourceController::Instance()) ads->DoInit();
    // DoInit guards itself against a second call; the game's start is guarded here.
    if (!std::exchange(isCallStartDownloadControler, true)) DownloadController::Instance()->OnCheckToStartGame();
}
