#pragma once

/// The video on the map that pays a present, a few times a day. There are none yet.
namespace WatchAdManager {

inline bool IsUnLockAndEnable() { return false; }
inline bool CanWatchAd() { return false; }

}  // namespace WatchAdManager
