#pragma once

#include <cstdint>
#include <string>

#include "engine/time/DateTime.h"

// How long something lasts or how long ago it was, as players read it.

/// Countdowns that show the two units that matter, "01d:04h" and later "59m:08".
namespace CountDownTimeUtil {

std::string GetTimeString(int seconds);  ///< 01d:04h  04h:59  59m:08  08s
std::string GetTimeEvent(int seconds);   ///< 1d 04h  04h 59  59m 08  08s
std::string GetTimerHeart(int seconds);  ///< 01d:04h  04h:59  59:08  00:08

}  // namespace CountDownTimeUtil

namespace GameUtils {

/// Without the units that are 0: "1h5m30s", "10h".
std::string GetTimeString(int numberSeconds);
/// Fills a format such as "%ddd:%hhh", which gives "01d:06h": `%dd`, `%hh`, `%mm` and `%ss` stand for a unit in two
/// digits, `%d`, `%h`, `%m` and `%s` for one without a leading 0, `%ms` beside `%mm` for milliseconds. What the next
/// larger unit shows is not counted again.
std::string GetTimeString(std::string format, std::int64_t seconds);
/// "01d:06h", "05h:59m", "59m:08s" or "08s"; empty below a second.
std::string GetTimeStringByTimeSpan(double timeSpan);

/// "3 minutes ago" by the device's clock, and by that of the server.
std::string TimeAgo(DateTime dateTime);
std::string TimeAgo2(DateTime dateTime);

}  // namespace GameUtils

namespace Korvane::Utilities {

/// "1h 2m 5s", without seconds once there are days. A unit that is 0 is left out unless it, or a larger one, is asked
/// for.
std::string GetTimeSpanString(int seconds, bool showDays = false, bool showHours = false, bool showMinutes = false);

}  // namespace Korvane::Utilities
