#include "framework/util/DayFlags.h"

#include "engine/storage/Settings.h"
#include "engine/time/Clock.h"

namespace Korvane::Utilities {

static constexpr std::string_view day = "yyyy/MM/dd", hour = "yyyy/MM/dd H";

static std::string Now(std::string_view form) { return Clock::Now().Format(form) + (form == hour ? "h" : ""); }

static bool Was(std::string_view key, std::string_view form, bool set) {
    const std::string now = Now(form);
    if (Settings::GetString(key) == now) return true;
    if (set) Settings::SetString(key, now);
    return false;
}

void SetPrefToday(std::string_view key) { Was(key, day, true); }
bool WasPrefToday(std::string_view key, bool setToday) { return Was(key, day, setToday); }
void SetPrefToday_Hour(std::string_view key) { Was(key, hour, true); }
bool WasPrefToday_Hour(std::string_view key, bool setToday) { return Was(key, hour, setToday); }

}  // namespace Korvane::Utilities
