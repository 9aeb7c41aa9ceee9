#include "store/ads/ConsentManager.h"

#include "services/Consent.h"

ENGINE_COMPONENT(ConsentManager);

void ConsentManager::Checking() {
    services::Consent::Instance().Update([](const std::string& error) {
        if (!error.empty()) Log::Warning("consent: " + error);
    });
}
