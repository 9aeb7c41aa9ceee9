#pragma once

#include <string>

#include "services/Answers.h"
#include "services/Service.h"

namespace services {

/// Values that the game's makers can change for players who have it already.
class RemoteConfig : public Service<RemoteConfig> {
public:
    virtual void Start(Done done) = 0;
    /// Gets the newest values; `Text` gives them once they are activated.
    virtual void Fetch(Done done) = 0;
    virtual void Activate() = 0;
    /// Empty for an unknown key. Throws before `Start` has succeeded.
    virtual std::string Text(const std::string& key) const = 0;

    static std::unique_ptr<RemoteConfig> StandIn();
};

}  // namespace services
