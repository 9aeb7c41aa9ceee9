/*
 * Counts lives up to `MaxHeart` and keeps the free time in which a loss costs none. Lives and
 * times are saved in the currency store and nothing ticks here: `Refill` has to be called to turn
 * elapsed time into lives. Asking about free time can write as well: it credits the daily hours,
 * moves a start that lies in the future and clears an end that has passed.
 */
#include "framework/rules/HeartController.h"

#include <algorithm>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/sync/DataSyncUtils.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "engine/ui/Text.h"
#include "framework/time/DurationTexts.h"

namespace HeartController {

static constexpr const char *refillStart = "KeyTimeHeart", *freeStart = "KeyTimeInfinityStart",
                            *freeEnd = "KeyTimeInfinity", *dailyCredit = "KeyAddInfinityHeartDaily";
static constexpr double day = 24 * 60 * 60;

static DataCurrency& Store() { return DataManager::GetDataModel().currency; }
static const HeartCfg& Config() { return GameConfigManager::Instance()->tableStore.heartCfg; }

static void StoreTime(const char* key, DateTime time) {
    Store().SetString(key, DateTimeUtils::ToStringFormatExact(time));
}

static DateTime StoredTime(const char* key) { return DateTimeUtils::ReadSaved(Store().GetString(key)); }

// Clamped before the cast, because casting a double beyond the range of `int` is undefined. A
// negative span becomes 0.
static int WholeSeconds(double span) { return static_cast<int>(std::clamp(span, 0.0, 1e9)); }

static void Clear(const char* key) {
    // Queries come through here again and again once free time is over, so the store is written
    // only when there is something to clear.
    if (!Store().GetString(key).empty()) Store().SetString(key, "");
}

int GetCurrentHeart() { return Store().Heart(); }
bool CheckMaxHeart() { return GetCurrentHeart() >= MaxHeart; }
// 4 lives and 3 more make 5. The refill start stays; `Refill` removes it when it finds all lives
// there.
void AddHeart(int numheart) { Store().SetHeart(std::min(GetCurrentHeart() + numheart, MaxHeart)); }

void SubHeart() {
    if (CheckHasTimeInfinity()) return;
    // Keeps a start that is already there, so a second loss doesn't put off the life that is on
    // its way.
    SetTimeHeart();
    if (GetCurrentHeart() > 0) Store().SetHeart(GetCurrentHeart() - 1);
}

void SetNumHeart(int numHeart) {
    if (numHeart < MaxHeart) SetTimeHeart();
    Store().SetHeart(std::min(numHeart, MaxHeart));
}

void IsHasHeartOrInfinityHeart(const std::function<void()>& ifTrue, const std::function<void()>& ifFalse) {
    const auto& answer = CheckHasTimeInfinity() || GetCurrentHeart() > 0 ? ifTrue : ifFalse;
    if (answer) answer();
}

void SetTimeHeart() {
    if (!CheckHasTimeHeart()) StoreTime(refillStart, Clock::Now());
}

bool CheckHasTimeHeart() { return !GetTimeHeart().empty(); }
std::string GetTimeHeart() { return Store().GetString(refillStart); }
void DeleteKeyCountTime() { Clear(refillStart); }

void OnCountTimeHeart(Text& txtTime, int timeSeconds) {
    txtTime.SetText(CountDownTimeUtil::GetTimerHeart(timeSeconds));
}

int HeartsRefilled(std::int64_t elapsed, int durationRestore) {
    if (durationRestore <= 0 || elapsed < 0) return 0;
    // Capped in 64 bits before the cast, so a very long absence can't overflow: 4000 s at 900 s a
    // life give 4.
    return static_cast<int>(std::min<std::int64_t>(elapsed / durationRestore, MaxHeart));
}

int Refill() {
    if (!CheckMaxHeart()) {
        // Lives can be short without a start, so one is made before it is read below.
        SetTimeHeart();
        if (StoredTime(refillStart) > Clock::Now()) StoreTime(refillStart, Clock::Now());  // the clock was ahead
        const auto elapsed = static_cast<std::int64_t>(Clock::Now() - StoredTime(refillStart));
        const int hearts = HeartsRefilled(elapsed, Config().durationRestore);
        // No whole span has passed: of 900 s with 250 s gone, 650 s remain.
        if (hearts == 0) return static_cast<int>(std::max<std::int64_t>(Config().durationRestore - elapsed, 0));
        AddHeart(hearts);
        StoreTime(refillStart, Clock::Now());
    }
    // Asked again because the lives just added may have filled the count. The start must go then,
    // or `SetTimeHeart` would keep it at the next loss and a life would return too early.
    if (!CheckMaxHeart()) return Config().durationRestore;
    DeleteKeyCountTime();
    return 0;
}

// Asking for the daily hours first also credits them, if that is due.
bool CheckHasTimeInfinity() { return GetTimeRemainInfinityDaily() > 0 || GetTotalTimeRemainInfinity() > 0; }

// Replaces both bounds and caps the length: with a limit of 3600, a wish for 5000 seconds ends
// 3600 from now.
static void BeginFreeTime(int seconds) {
    StoreTime(freeStart, Clock::Now());
    StoreTime(freeEnd, Clock::Now() + std::min(seconds, Config().limitInfinity));
}

int GetTotalTimeRemainInfinity() {
    const DateTime start = StoredTime(freeStart), end = StoredTime(freeEnd);
    // The clock was ahead when they were given: they begin now, and last as long as they were meant to.
    if (start > Clock::Now()) BeginFreeTime(WholeSeconds(end - start));
    // Reads the end anew, since `BeginFreeTime` may just have moved it.
    const double left = StoredTime(freeEnd) - Clock::Now();
    if (left < 0) DeleteKeyCountInfinity();
    return WholeSeconds(left);
}

// New time joins what is left: 600 s and 1800 s make 2400 s, if the limit allows.
void AddTimeSecondsInfinity(int secondsTime) { SetTimeInfinity(GetTotalTimeRemainInfinity() + secondsTime); }

void SetTimeInfinity(int numSecond) {
    BeginFreeTime(numSecond);
    DataSyncUtils::NotePlayed();
}

void DeleteKeyCountInfinity() { Clear(freeEnd); }

int CheckHasTimeInfinityDaily() {
    const HeartCfg& config = Config();
    const auto isTime = [](int value, int end) { return value >= 0 && value < end; };
    if (!isTime(config.hStart, 24) || !isTime(config.mStart, 60) || !isTime(config.sStart, 60)) {
        Log::Error("The free hours begin at no time of day");
        return 0;
    }
    const double opening = (config.hStart * 60 + config.mStart) * 60 + config.sStart;
    // With an opening at 12:00 and a duration of 7200, 13:00 gives 3600. At 11:00 the result of
    // 10800 exceeds the duration, so the hours haven't begun and 0 is returned; at 15:00 it is
    // -3600, which callers treat as over.
    const int left = static_cast<int>(Clock::Now().Date() + opening + config.durationInfinity - Clock::Now());
    return left > config.durationInfinity ? 0 : left;
}

// `abs` makes a credit that lies more than a day ahead, as after the clock was set back, count as
// expired too.
bool CheckAddHeartInfinityDaily() { return std::abs(Clock::Now() - StoredTime(dailyCredit)) <= day; }

int GetTimeRemainInfinityDaily() {
    const int left = CheckHasTimeInfinityDaily();
    // The credit goes on top of the stored time: 600 s left there and 3600 s of free hours make
    // 4200 s. The time returned counts as free whether or not a credit is due.
    if (left > 0 && !CheckAddHeartInfinityDaily()) {
        BeginFreeTime(GetTotalTimeRemainInfinity() + left);  // which tells nothing of the player
        StoreTime(dailyCredit, Clock::Now());
    }
    return left;
}

}  // namespace HeartController
