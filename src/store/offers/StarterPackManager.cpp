/*
 * Decides when a starter pack may be offered, from flags, counters and an end time saved under one
 * key per restaurant. The beginner pack is open until it is bought or its day is over, and pops up
 * at three marks of won levels. The failure pack goes by a count of lost levels against the number
 * of its showings. Whoever shows a pack has to record it with the matching setter, or the same
 * showing stays due.
 */
#include "store/offers/StarterPackManager.h"

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"

namespace StarterPackManager {

static DataManagerBase& Store() { return DataManager::GetDataModel().starterPack; }

// Restaurant 3 has "st_timer_res3" as its end and "show_st_res3_2" for its second showing. The
// names lead to saved data, so changing them loses the player's progress.
static std::string Key(const char* name, int resId) { return name + std::to_string(resId); }
static std::string EndKey(int resId) { return Key("st_timer_res", resId); }
static std::string ShownKey(int resId, int step) { return Key("show_st_res", resId) + "_" + std::to_string(step); }

static void Increase(const std::string& key) { Store().SetInt(key, Store().GetInt(key) + 1); }

const StarterPackItemCfg* FindPack(int resId, StarterPackType type) {
    for (const StarterPackItemCfg& pack : GameConfigManager::Instance()->tableStarterPack.listCfg)
        if (pack.resId == resId && pack.type == type) return &pack;
    return nullptr;
}

bool IsBuyStarterPack(int resId) { return Store().GetInt(Key("buy_st_res", resId)) == 1; }
void SetBuyStarterPack(int resId) { Store().SetInt(Key("buy_st_res", resId), 1); }

void SetCountDown(int resId) {
    constexpr double day = 86400;
    Store().SetString(EndKey(resId), DateTimeUtils::ToStringFormatExact(Clock::Now() + day));
}

DateTime GetCounDown(int resId) {
    const std::string text = Store().GetString(EndKey(resId));
    // Without a saved end the offer can't run out, so it is available before the player has seen
    // it.
    return text.empty() ? DateTime::Latest() : DateTimeUtils::ReadSaved(text);
}

bool IsAvailable(int resId) {
    return !IsBuyStarterPack(resId) && GetCounDown(resId) > Clock::Now() &&
           resId == GameConfigManager::Instance()->tableGlobal.showStarterPack.RestID;
}

// The saved text tells a seen offer from an unseen one, which IsAvailable lets pass as well.
bool IsRunning(int resId) { return IsAvailable(resId) && !Store().GetString(EndKey(resId)).empty(); }

int CanAutoPopBeginner(int resId) {
    constexpr int levelsWon[] = {1, 5, 10};
    if (!IsAvailable(resId)) return -1;
    const int levels = DataManager::Instance()->GetRestaurantLevels(resId);
    int step = 0;
    // Gives the earliest step that is reached and not yet shown. With 6 levels won and step 1
    // shown it is 2; with 10 won and nothing shown it is 1, and the others follow in later calls.
    for (const int needed : levelsWon)
        if (++step; levels >= needed && Store().GetInt(ShownKey(resId, step)) != 1) return step;
    return -1;
}

void SetShownBeginner(int resId, int step) { Store().SetInt(ShownKey(resId, step), 1); }

// With the end deleted too, the offer has no limit again until SetCountDown is called.
void ResetStarterPack(int resId) {
    for (const int step : {3, 2, 1}) Store().Delete(ShownKey(resId, step));
    Store().Delete(EndKey(resId));
    Store().Delete(Key("buy_st_res", resId));
}

void IncreaseLevelFailCount(int resId) { Increase(Key("level_fail_res", resId)); }
int GetLeveFailCount(int resId) { return Store().GetInt(Key("level_fail_res", resId)); }
int GetStarterPackFailureCount(int resId) { return Store().GetInt(Key("show_st_failure_count", resId)); }

int CanAutoPopFailure(int resId) {
    const int shown = GetStarterPackFailureCount(resId);
    // For n showings so far, n * n + n + 1 lost levels are needed in total: 1, 3, 7, then 13. The
    // losses aren't set back after a showing. With 2 shown and 7 lost, the answer is 3.
    return GetLeveFailCount(resId) >= shown * shown + shown + 1 ? shown + 1 : -1;
}

void UpdateStarterPackFailureCount(int resId) {
    // Taken before the counter goes up, so the flag carries the number that CanAutoPopFailure
    // gave.
    const std::string step = std::to_string(GetStarterPackFailureCount(resId) + 1);
    Store().SetInt(Key("show_st_failure_res", resId) + "_" + step, 1);
    Increase(Key("show_st_failure_count", resId));
}

}  // namespace StarterPackManager
