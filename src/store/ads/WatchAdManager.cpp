/*
 * Decides whether the map's video may be offered and counts those that have paid. The count and
 * its day are stored side by side, and a count from another day is cleared when it is next read.
 */
#include "store/ads/WatchAdManager.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/rules/Unlocks.h"
#include "store/ads/IronSourceController.h"

namespace WatchAdManager {

static constexpr const char *countKey = "wdc", *dayKey = "wdt";

static const TableGlobal& Global() { return GameConfigManager::Instance()->tableGlobal; }
static DataManagerBase& Store() { return DataManager::GetDataModel().common; }
static std::string Today() { return DateTimeUtils::ToShortDateStringExact(Clock::Now()); }

bool IsUnLock() { return GameUtils::IsFeatureUnlocked(Global().unlockAdsMapBtn); }
bool IsUnLockAndEnable() { return IsUnLock() && Global().enableAdsMapBtn == 1; }

bool CanWatchAd() {
    return IronSourceController::Instance()->IsRewardVideoAvailable() && GetWatchAdCount() < Global().adsMapBtnPerDay;
}

int GetWatchAdCount() {
    const std::string day = Store().GetString(dayKey);
    const int count = Store().GetInt(countKey);
    if (count == 0 || day.empty() || day == Today()) return count;
    Store().SetInt(countKey, 0);
    return 0;
}

void CountWatchAds() {
    // The count has to be stored before the day. After 5 videos yesterday GetWatchAdCount still
    // sees the old day and returns 0, so 1 is stored; with today's date written first it would be
    // 6.
    Store().SetInt(countKey, GetWatchAdCount() + 1);
    Store().SetString(dayKey, Today());
}

}  // namespace WatchAdManager
