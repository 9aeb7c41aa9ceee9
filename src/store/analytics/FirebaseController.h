#pragma once

#include "engine/scene/Singleton.h"

/// The game's way to analytics and remote configuration. It gives the start-up its go signal once the newest values are
/// there; without the internet at once, and after five seconds in any case.
class FirebaseController final : public SingletonPersistent<FirebaseController> {
public:
    void OnCreate() override;
    void OnStart() override;

private:
    Routine Begin();
    /// Once in a run, and not without the internet: then the first event after it has come begins.
    void InitializeFirebase();
    void OnFetchDataComplete(bool isFetched);
    void OnCallStartDownloadController();

    bool isCallStartDownloadControler = false, hasBegun = false;
};
