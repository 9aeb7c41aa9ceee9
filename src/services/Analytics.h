#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "services/Answers.h"
#include "services/Service.h"

namespace services {

/// What an event tells, in the order it was written down.
using EventValue = std::variant<std::int64_t, double, std::string>;
using EventValues = std::vector<std::pair<std::string, EventValue>>;

/// Counts what players do.
class Analytics : public Service<Analytics> {
public:
    virtual void Start(Done done) = 0;
    virtual void Track(const std::string& name, const EventValues& values) = 0;
    /// A lasting trait of this player, sent along with all that follows.
    virtual void SetUserProperty(const std::string& name, const std::string& value) = 0;

    static std::unique_ptr<Analytics> StandIn();
};

}  // namespace services
