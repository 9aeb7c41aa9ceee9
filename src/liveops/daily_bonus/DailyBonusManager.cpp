/*
 * Works out the gift that is due from two saved values, the number of the last day taken and the
 * end of the day it was taken on, and writes both on a claim.
 */
#include "liveops/daily_bonus/DailyBonusManager.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/rules/Unlocks.h"

static DataManagerBase& Store() { return DataManager::GetDataModel().dailyBonus; }

DateTime DailyBonusManager::GetTimeDailyBonus() const {
    return DateTimeUtils::ReadSaved(Store().GetString("next_time"));
}

DailyBonusManager::Due DailyBonusManager::GetDue() const {
    constexpr double day = 86400;
    const DateTime until = DateTimeUtils::GetTomorrowTimeStamp();
    // Claimed today gives 0, so nothing waits; claimed yesterday gives 1, the next gift; from 2 on
    // a day was missed.
    const double days = (until - GetTimeDailyBonus()) / day;
    if (days < 1) return {-1, until};
    const int next = Store().GetInt("last_idx") + 1;
    // After day 7 next is 8, so the calendar starts again at 1.
    return {days >= 2 || next > TOTAL_DAY_REWARD ? 1 : next, until};
}

void DailyBonusManager::SaveDailyBonusState(const Due& shown) {
    Store().SetInt("last_idx", shown.day);
    Store().SetString("next_time", DateTimeUtils::ToStringFormatExact(shown.until));
}

bool DailyBonusManager::IsUnlock() const {
    return GameUtils::IsFeatureUnlocked(GameConfigManager::Instance()->tableGlobal.dailyBonusCfg);
}
