#include "liveops/achievements/AchievementDays.h"

#include <algorithm>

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

/// None when the table doesn't have it or all its steps were claimed.
const AchievementModel* Unfinished(int id) {
    const auto& table = GameConfigManager::Instance()->tableAchievement.datas;
    const AchievementModel* row = FirstWhere(table, &AchievementModel::idAchi, id);
    return row && !AchievementProgress::Of(*row).IsFinished() ? row : nullptr;
}

/// The stars of a day count for the next step until another day has begun. A step that was reached waits to be claimed.
void CheckSetTimeEarnStarSingleDay(bool isClaim) {
    if (!IsSet(windowBegan)) return SetNow(windowBegan);
    if (!DateTimeUtils::IsOtherDay(Clock::Now(), At(windowBegan))) return;
    const AchievementModel* row = Unfinished(starsOfADay);
    if (!row) return;
    const AchievementProgress progress = AchievementProgress::Of(*row);
    AchievementManager::ResetScoreCurrentDay();
    const int today = std::max(Store().GetInt(starsToday), 0);
    if (!progress.IsReached()) {
        SetNow(windowBegan);
        Store().SetScore(starsOfADay, isClaim ? today : 0);
    } else if (isClaim && progress.step > 0) {
        const int left = progress.done - row->goal[static_cast<std::size_t>(progress.step - 1)];
        Store().SetScore(starsOfADay, left < progress.needed ? today : left);
    }
}

void CheckSetTimeHappiness() {
    if (!IsSet(lastHappiness) || DateTimeUtils::DaysSince(At(lastHappiness)) <= 2) return;
    const AchievementModel* row = Unfinished(happinessInARow);
    if (!row || AchievementProgress::Of(*row).IsReached()) return;
    Store().SetScore(happinessInARow, 0);
    Store().SetString(lastHappiness, "");
}

}  // namespace

void AchievementDays::CountStar() {
    CheckSetTimeEarnStarSingleDay(false);
    const bool isFirst = !IsSet(dayOfStars);
    if (isFirst || DateTimeUtils::IsOtherDay(Clock::Now(), At(dayOfStars))) {
        SetNow(dayOfStars);
        Store().SetInt(starsToday, 1);
        if (isFirst) Store().AddScore(starsOfADay, 1);
        return;
    }
    Store().SetInt(starsToday, Store().GetInt(starsToday) + 1);
    if (!IsSet(windowBegan) || DateTimeUtils::DaysSince(At(windowBegan)) <= 1) Store().AddScore(starsOfADay, 1);
}

void AchievementDays::NoteHappiness() { SetNow(lastHappiness); }

void AchievementManager::CheckResetDateTimeAchievement(int idAchievement, bool isClaim) {
    const bool isAll = idAchievement == -1;
    if (isAll || idAchievement == starsOfADay) CheckSetTimeEarnStarSingleDay(isClaim);
    if (isAll || idAchievement == happinessInARow) CheckSetTimeHappiness();
}

void AchievementManager::ResetScoreCurrentDay() {
    if (IsSet(dayOfStars) && DateTimeUtils::IsOtherDay(Clock::Now(), At(dayOfStars))) Store().SetInt(starsToday, 0);
}
