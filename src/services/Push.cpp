#include "services/Push.h"

#include "services/StandInSettings.h"

namespace services {

namespace {

/// Registers the device under a name that is the same everywhere; nothing is ever sent to it.
class LocalPush final : public Push {
public:
    void Start(const std::string&) override {
        AnswerAsServer([this](const std::string& error) {
            if (!error.empty()) return;
            Answer([this] { PermissionChanged.Raise(true); });
            SubscriptionChanged.Raise({.id = "00000000-0000-4000-8000-000000000001", .token = "local-device"});
        });
    }
};

}  // namespace

std::unique_ptr<Push> Push::StandIn() { return std::make_unique<LocalPush>(); }

}  // namespace services
