#include "services/RemoteConfig.h"

#include "engine/base/Error.h"
#include "services/StandInFiles.h"
#include "services/StandInSettings.h"

namespace services {

namespace {

/// Reads the values from a file. What was activated stays for the next runs.
class LocalRemoteConfig final : public RemoteConfig {
public:
    void Start(Done done) override {
        Answer([this, done = std::move(done)] {
            const std::string& error = StandInSettings::Current().startError;
            started = error.empty();
            if (started) active = StandInFiles::Read("remote-config.active");
            done(error);
        });
    }

    void Fetch(Done done) override {
        AnswerAsServer([this, done = std::move(done)](const std::string& error) {
            // On an error the values fetched before stay, and Activate would use those.
            if (error.empty()) fetched = StandInFiles::Read("remote-config");
            done(error);
        });
    }

    void Activate() override {
        // Until this line, Text goes on giving the old values, however often Fetch has run.
        active = fetched;
        StandInFiles::Write("remote-config.active", active);
    }

    std::string Text(const std::string& key) const override {
        if (!started) throw engine::Error("Remote configuration has not started: " + key);
        return active[key].Text();
    }

private:
    bool started = false;
    engine::JsonValue fetched, active;
};

}  // namespace

std::unique_ptr<RemoteConfig> RemoteConfig::StandIn() { return std::make_unique<LocalRemoteConfig>(); }

}  // namespace services
