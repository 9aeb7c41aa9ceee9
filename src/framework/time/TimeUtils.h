#pragma once

#include "engine/time/DateTime.h"

/// The clock for all that the backend sets an end to: events, offers, mails, requests. From the first sign-in on it is
/// the server's, and changing the device's clock moves nothing; before that it is the device's.
namespace TimeUtils {

/// Called with the time that came with a sign-in.
void SyncServerTime(DateTime serverTime);

DateTime StableServerTime();
/// The same moment in the player's time zone.
DateTime StableLocalTime();

inline DateTime GetStableServerTime() { return StableServerTime(); }
inline DateTime GetStableLocalTime() { return StableLocalTime(); }

}  // namespace TimeUtils
