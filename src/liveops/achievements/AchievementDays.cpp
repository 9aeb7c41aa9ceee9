/*
 * Keeps two achievements in step with the calendar, using time stamps and a star counter in the
 * achievement store. CountStar first closes an old day and then adds its star;
 * CheckResetDateTimeAchievement does the closing alone, after a claim or on the way back to the
 * map. A reached step holds its score until it is claimed, so both checks ask AchievementProgress
 * before they clear anything.
 */
#include "liveops/achievements/AchievementDays.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/base/FirstWhere.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "liveops/achievements/AchievementManager.h"
#include "liveops/achievements/AchievementProgress.h"

namespace {

constexpr int starsOfADay = 11, happinessInARow = 17;
// Keys of the store
constexpr const char *windowBegan = "tcs", *starsToday = "cs", *dayOfStars = "tcd", *lastHappiness = "th";

DataAchievement& Store() { return DataManager::GetDataModel().achievement; }

void SetNow(const char* key) { Store().SetString(key, DateTimeUtils::ToStringFormatExact(Clock::Now())); }
bool IsSet(const char* key) { return !Store().GetString(key).empty(); }
DateTime At(const char* key) { return DateTimeUtils::ReadSaved(Store().GetString(key)); }

bool IsToday(const char* key) { return IsSet(key) && !DateTimeUtils::IsOtherDay(Clock::Now(), At(key)); }

/// None when the table doesn't have it or all its steps were claimed.
const AchievementModel* Unfinished(int id) {
    const auto& table = GameConfigManager::Instance()->tableAchievement.datas;
    const AchievementModel* row = FirstWhere(table, &AchievementModel::idAchi, id);
    return row && !AchievementProgress::Of(*row).IsFinished() ? row : nullptr;
}

/// The stars of a day count until another day has begun. Steps that were reached wait to be claimed.
void CheckSetTimeEarnStarSingleDay() {
    // The first call only opens the window, as there is no older day to close.
    if (!IsSet(windowBegan)) return SetNow(windowBegan);
    if (IsToday(windowBegan)) return;
    const AchievementModel* row = Unfinished(starsOfADay);
    // Yesterday's 5 of 5 stays as it is here. Once it is claimed, the next check brings the score
    // down to today's stars, say 2.
    if (!row || AchievementProgress::Of(*row).IsReached()) return;
    SetNow(windowBegan);
    AchievementManager::ResetScoreCurrentDay();
    Store().SetScore(starsOfADay, Store().GetInt(starsToday));
}

void CheckSetTimeHappiness() {
    // A break of up to 2 days is forgiven; after a longer one the score goes to 0, unless a
    // reached step is waiting.
    if (!IsSet(lastHappiness) || DateTimeUtils::DaysSince(At(lastHappiness)) <= 2) return;
    const AchievementModel* row = Unfinished(happinessInARow);
    if (!row || AchievementProgress::Of(*row).IsReached()) return;
    Store().SetScore(happinessInARow, 0);
    Store().SetString(lastHappiness, "");
}

}  // namespace

void AchievementDays::CountStar() {
    CheckSetTimeEarnStarSingleDay();
    AchievementManager::ResetScoreCurrentDay();
    // Stamped only after the reset: with today's stamp already in place, the reset would take
    // yesterday's stars for today's.
    SetNow(dayOfStars);
    const int today = Store().GetInt(starsToday) + 1;
    Store().SetInt(starsToday, today);
    // Another day's may still wait to be claimed
    if (today > Store().records.Get(starsOfADay)->Score) Store().SetScore(starsOfADay, today);
}

void AchievementDays::NoteHappiness() { SetNow(lastHappiness); }

void AchievementManager::CheckResetDateTimeAchievement(int idAchievement) {
    const bool isAll = idAchievement == -1;
    if (isAll || idAchievement == starsOfADay) CheckSetTimeEarnStarSingleDay();
    if (isAll || idAchievement == happinessInARow) CheckSetTimeHappiness();
}

void AchievementManager::ResetScoreCurrentDay() {
    if (IsSet(dayOfStars) && !IsToday(dayOfStars)) Store().SetInt(starsToday, 0);
}
