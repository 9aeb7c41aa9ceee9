#pragma once

/// The rules of the video on the map that pays a present, a few times on each day of the player's calendar.
namespace WatchAdManager {

bool IsUnLock();
bool IsUnLockAndEnable();
/// A video is ready, and the player hasn't seen enough of them today.
bool CanWatchAd();

/// Videos that have paid today.
int GetWatchAdCount();
void CountWatchAds();

}  // namespace WatchAdManager
