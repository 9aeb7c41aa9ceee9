/*
 * Refreshes the consent state and, if that succeeds, has the form shown where it is required;
 * errors are logged and go no further.
 */
#include "store/ads/ConsentManager.h"

#include "services/Consent.h"

ENGINE_COMPONENT(ConsentManager);

static bool HasFailed(const std::string& error) {
    if (!error.empty()) Log::Warning("consent: " + error);
    return !error.empty();
}

void ConsentManager::Checking() {
    services::Consent::Instance().Update([](const std::string& updateError) {
        if (!HasFailed(updateError)) services::Consent::Instance().ShowFormIfRequired(HasFailed);
    });
}
