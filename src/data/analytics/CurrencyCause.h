#pragma once

#include <map>
#include <optional>
#include <string>

#include "data/analytics/AnalyticNames.h"
#include "services/Analytics.h"

/// What an analytics event tells, by name. What is neither a whole number nor a double goes as text.
using AnalyticDatas = std::map<std::string, services::EventValue>;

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

/// What is told of coins and gems alike.
AnalyticDatas BalanceChange(int change, int before, int after);
