/*
 * Counts won levels towards a daily gift and saves two ends of day, one for a gift taken and one
 * for a gift earned. Taking a gift needs all three of the last functions: they close the day,
 * clear the wins and clear the earned end.
 */
#include "store/offers/StoreGiftManager.h"

#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"

namespace StoreGiftManager {

static constexpr const char *claimedUntil = "store_gift_time", *wins = "level_win", *earnedUntil = "time_reset_reward";
static constexpr int winsForAGift = 2;

static DataManagerBase& Store() { return DataManager::GetDataModel().store; }

static DateTime StoredTime(const char* key) { return DateTimeUtils::ReadSaved(Store().GetString(key)); }
static void StoreEndOfToday(const char* key) {
    Store().SetString(key, DateTimeUtils::ToStringFormatExact(DateTimeUtils::GetTomorrowTimeStamp()));
}

DateTime GetDailyGiftTime() { return StoredTime(claimedUntil); }
// A gift taken today has saved the coming midnight, so the difference is 0; a day later it is a
// full day.
bool IsPassDays() { return DateTimeUtils::GetTomorrowTimeStamp() - GetDailyGiftTime() >= 1; }
bool HasReward() { return IsPassDays() && Store().GetInt(wins) >= winsForAGift; }

void IncreaseLevelWin() {
    // Wins on a day whose gift is already taken don't count towards the next one.
    if (!IsPassDays()) return;
    Store().SetInt(wins, Store().GetInt(wins) + 1);
    if (Store().GetInt(wins) >= winsForAGift) StoreEndOfToday(earnedUntil);
}

void ResetLevelWinIfDayPassed() {
    if (!HasReward() || Clock::Now() < StoredTime(earnedUntil)) return;
    ResetLevel();
    SaveTimeReset();
}

void SaveTimeRewards() { StoreEndOfToday(claimedUntil); }
void ResetLevel() { Store().SetInt(wins, 0); }
void SaveTimeReset() { Store().SetString(earnedUntil, ""); }

}  // namespace StoreGiftManager
