#pragma once

#include <optional>
#include <string>

#include "store/analytics/AnalyticNames.h"

/// Why coins, gems or boosters change, for the analytics:
/// `{.reason = EVENT_NAME::DAILY_GOAL, .location = CURRENCY_CHANGE_LOCATION::MAP, .detail = task.content}`.
struct CurrencyCause {
    EVENT_NAME reason = EVENT_NAME::UNKNOW;  ///< a change for no known reason isn't reported
    std::optional<CURRENCY_CHANGE_LOCATION> location{};
    std::string detail{};  ///< what exactly was bought or earned
    /// Takes the place of `location` in some reports, where it is sent under the name "change_location".
    std::optional<CURRENCY_CHANGE_LOCATION> changeLocation{};
    std::string mailLocation{};  ///< takes the place of `location` too: a mail names its own

    bool IsKnown() const { return reason != EVENT_NAME::UNKNOW; }
};
