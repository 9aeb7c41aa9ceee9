#include "framework/util/DayFlags.h"

#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"

namespace Korvane::Utilities {

static std::string Today() { return DateTimeUtils::ToShortDateStringExact(Clock::Now()); }
static std::string ThisHour() { return Today() + " " + std::to_string(Clock::Now().Hour()) + "h"; }

static bool Was(std::string_view key, const std::string& now, bool set) {
    if (Settings::GetString(key) == now) return true;
    if (set) Settings::SetString(key, now);
    return false;
}

void SetPrefToday(std::string_view key) { Settings::SetString(key, Today()); }
bool WasPrefToday(std::string_view key, bool setToday) { return Was(key, Today(), setToday); }
void SetPrefToday_Hour(std::string_view key) { Settings::SetString(key, ThisHour()); }
bool WasPrefToday_Hour(std::string_view key, bool setToday) { return Was(key, ThisHour(), setToday); }

}  // namespace Korvane::Utilities
