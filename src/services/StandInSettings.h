#pragma once

#include <optional>
#include <string>

#include "services/Answers.h"
#include "services/Purchases.h"

namespace engine {
class FieldList;
}

namespace services {

/// Outcomes that are hard to reach by hand, as switches for all stand-ins. They are read from "services/settings.json"
/// in the data folder; tests change them in place.
struct StandInSettings {
    bool offline = false;    ///< whatever needs a server fails
    double delay = 0;        ///< seconds that a server takes to answer
    std::string startError;  ///< why analytics and remote configuration can't start

    std::optional<PurchaseFailure> purchaseFailure;  ///< how a purchase ends that the player has agreed to
    bool purchaseDeferred = false;                   ///< it is approved only before the next start

    bool noAds = false;
    bool adShowFails = false;
    double adSeconds = 5;  ///< until the reward is earned

    bool consentRequired = false;
    std::string consentError;

    void Fields(engine::FieldList& f);

    static StandInSettings& Current();
};

/// Answers as a server would: after the delay, with an error when the settings say offline.
void AnswerAsServer(Done done);

}  // namespace services
