/*
 * Acts out the consent flow from settings: Update gives an error or none, and ShowFormIfRequired
 * shows a dialog only when the settings require it.
 */
#include "services/Consent.h"

#include "services/StandInDialog.h"
#include "services/StandInSettings.h"

namespace services {

namespace {

class LocalConsent final : public Consent {
public:
    void Update(Done done) override {
        AnswerAsServer([done = std::move(done)](const std::string& error) {
            // An error from the server step goes before the one in the settings.
            done(error.empty() ? StandInSettings::Current().consentError : error);
        });
    }

    void ShowFormIfRequired(Done done) override {
        if (!StandInSettings::Current().consentRequired) return Answer([done = std::move(done)] { done(""); });
        const StandInDialog form{
            .title = "Ads for you", .text = "May ads be chosen by what you like?", .buttons = {"Agree", "Decline"}};
        // Either button ends without an error, and the choice itself is not passed on.
        form.Ask([done = std::move(done)](int) { done(""); });
    }
};

}  // namespace

std::unique_ptr<Consent> Consent::StandIn() { return std::make_unique<LocalConsent>(); }

}  // namespace services
