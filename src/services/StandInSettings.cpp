/*
 * Loads the switches from JSON on first use and keeps them as one shared object, so a change made
 * through the returned reference reaches later callers.
 */
#include "services/StandInSettings.h"

#include "engine/base/Records.h"
#include "engine/base/Static.h"
#include "services/StandInFiles.h"

namespace services {

void StandInSettings::Fields(engine::FieldList& f) {
    f("offline", offline)("delay", delay)("startError", startError);
    f("purchaseFailure", purchaseFailure)("purchaseDeferred", purchaseDeferred);
    f("noAds", noAds)("adShowFails", adShowFails)("adSeconds", adSeconds);
    f("consentRequired", consentRequired)("consentError", consentError);
}

static engine::Static<std::optional<StandInSettings>> current;

StandInSettings& StandInSettings::Current() {
    if (!*current) *current = engine::FromJson<StandInSettings>(StandInFiles::Read("settings"), engine::Strict);
    return **current;
}

void AnswerAsServer(Done done) {
    // `delay` is read now, `offline` only when the answer is given, so a switch flipped in between
    // still decides the outcome.
    Answer([done = std::move(done)] { done(StandInSettings::Current().offline ? "There is no connection" : ""); },
           StandInSettings::Current().delay);
}

}  // namespace services
