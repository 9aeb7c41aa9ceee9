#pragma once

#include "services/Answers.h"
#include "services/Service.h"

namespace services {

/// Asks players for their consent to personal ads where the law wants it.
class Consent : public Service<Consent> {
public:
    /// Finds out whether this player must be asked.
    virtual void Update(Done done) = 0;
    /// Answers when the form is closed, or soon when there is nothing to ask.
    virtual void ShowFormIfRequired(Done done) = 0;

    static std::unique_ptr<Consent> StandIn();
};

}  // namespace services
