#pragma once

#include <optional>
#include <string>

#include "data/analytics/CurrencyCause.h"
#include "engine/scene/Singleton.h"

struct APIServerCfg;

/// The game's way to analytics and remote configuration. It gives the start-up its go signal once the newest values are
/// there; without the internet at once, and after five seconds in any case.
class FirebaseController final : public SingletonPersistent<FirebaseController> {
public:
    static void TrackEvent(const std::string& eventName, const AnalyticDatas& paramList);
    static void SetUserProperty(const std::string& pName, const std::string& property);

    /// Where the backend is, as it was read last; none before.
    static const std::optional<APIServerCfg>& apiServerCfg();
    /// Reads that from the remote values; as long as those aren't there, what an earlier run has got counts.
    static void ParseAPIServerCfg();

    void OnStart() override;

private:
    Routine Begin();
    /// Once in a run, and not without the internet: then the first event after it has come begins.
    void InitializeFirebase();
    void OnFetchDataComplete(bool isFetched);
    void OnCallStartDownloadController();

    bool isCallStartDownloadControler = false, hasBegun = false;
};
