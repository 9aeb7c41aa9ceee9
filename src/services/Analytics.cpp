/*
 * Logs events and user properties locally instead of sending them. Only Start has an answer, and
 * it comes in a later frame with the error text from the settings.
 */
#include "services/Analytics.h"

#include "services/StandInFiles.h"
#include "services/StandInSettings.h"

namespace services {

namespace {

/// Writes all of it to the log of the stand-ins.
class LocalAnalytics final : public Analytics {
public:
    void Start(Done done) override {
        // The setting is read when the answer runs, not when Start is called.
        Answer([done = std::move(done)] { done(StandInSettings::Current().startError); });
    }

    void Track(const std::string& name, const EventValues& values) override {
        engine::JsonValue::Object told;
        // The visit turns whichever type the variant holds into a JSON value, and the order of the
        // values is kept.
        for (const auto& [key, value] : values)
            told.push_back({key, std::visit([](const auto& v) { return engine::JsonValue(v); }, value)});
        StandInFiles::Log("Analytics", {{"event", name}, {"values", std::move(told)}});
    }

    void SetUserProperty(const std::string& name, const std::string& value) override {
        StandInFiles::Log("Analytics", {{"property", name}, {"value", value}});
    }
};

}  // namespace

std::unique_ptr<Analytics> Analytics::StandIn() { return std::make_unique<LocalAnalytics>(); }

}  // namespace services
