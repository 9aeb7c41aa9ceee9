/*
 * Keeps lives and the end of free time in the player's currency store, with times written as text.
 * Both ways of changing lives stop at MaxHeart, and AddTimeSecondsInfinity goes through
 * SetTimeInfinity, so the table's limit holds for both.
 */
#include "social/lives/HeartController.h"

#include <algorithm>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"

namespace HeartController {

static constexpr const char *refillStart = "KeyTimeHeart", *freeEnd = "KeyTimeInfinity";

static DataCurrency& Store() { return DataManager::GetDataModel().currency; }

static void StoreTime(const char* key, DateTime time) { Store().SetString(key, time.Format("yyyy/MM/dd HH:mm:ss")); }

void AddHeart(int numheart) { Store().SetHeart(std::min(Store().Heart() + numheart, MaxHeart)); }

void SetNumHeart(int numHeart) {
    // A start that is already stored stays, so the wait for the next life doesn't begin again.
    if (numHeart < MaxHeart && Store().GetString(refillStart).empty()) StoreTime(refillStart, Clock::Now());
    Store().SetHeart(std::min(numHeart, MaxHeart));
}

int GetTotalTimeRemainInfinity() {
    DateTime end;  // of all time, when there is none
    DateTime::Parse(Store().GetString(freeEnd), end);
    return static_cast<int>(std::clamp(end - Clock::Now(), 0.0, 1e9));
}

void AddTimeSecondsInfinity(int secondsTime) { SetTimeInfinity(GetTotalTimeRemainInfinity() + secondsTime); }

void SetTimeInfinity(int numSecond) {
    const int limit = GameConfigManager::Instance()->tableStore.heartCfg.limitInfinity;
    // With 600 seconds left, adding 300 stores an end 900 seconds from now, or at the limit if
    // that is lower.
    StoreTime(freeEnd, Clock::Now() + std::min(numSecond, limit));
}

}  // namespace HeartController
