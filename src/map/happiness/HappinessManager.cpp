/*
 * Keeps the daily checklist in the happiness store: the drawn ids as a text, a 0 or 1 under each
 * task's id, and the end of the last active day as "next_time". TodaysTasks and Claim both begin
 * with BeginNewDay, so yesterday's claims are gone before either looks at them. The ids stay, so
 * the same tasks return until one of them leaves the table.
 */
#include "map/happiness/HappinessManager.h"

#include <algorithm>

#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "engine/assets/Resources.h"
#include "engine/base/Error.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/JsonOr.h"
#include "engine/base/Log.h"
#include "engine/base/Random.h"
#include "engine/base/Records.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "framework/rules/Unlocks.h"

static DataManagerBase& Store() { return DataManager::GetDataModel().happiness; }
static const std::vector<HappinessData>& Table() { return GameConfigManager::Instance()->tableHappiness.datas; }

// Text that can't be parsed is logged like a missing file. The table is assigned after parsing, so
// a failure leaves the old one whole.
void HappinessManager::LoadJsonCfg() {
    try {
        const auto file = Resources::Load<std::string>("FileConfigs/happiness_config");
        if (!file) throw Error("There is no such file");
        GameConfigManager::Instance()->tableHappiness.datas = FromJson<std::vector<HappinessData>>(*file);
    } catch (const std::exception& error) {
        Log::Error(std::string("LoadJsonCfg : ") + error.what());
    }
}

bool HappinessManager::IsUnlockHappiness() const {
    return GameUtils::IsFeatureUnlocked(GameConfigManager::Instance()->tableGlobal.dailyHappinessCfg);
}

DateTime HappinessManager::GetLastTime() const { return DateTimeUtils::ReadSaved(Store().GetString("next_time")); }

// Compares the coming midnight with the saved one. A claim on Monday saves the start of Tuesday,
// so the difference is 0 for the rest of Monday; on Tuesday the coming midnight is a day later,
// and the result is true.
bool HappinessManager::IsAvailable() const { return DateTimeUtils::GetTomorrowTimeStamp() - GetLastTime() > 0; }

void HappinessManager::Reset() { Store().ClearIntValues(); }

// This doesn't move "next_time", so it resets again on each call until UpdateHappinessTime runs.
// Claim therefore has to update the time along with its mark, or the next call would wipe the
// claim.
void HappinessManager::BeginNewDay() {
    if (!IsAvailable()) return;
    Reset();
    // The server doesn't hear of a store that is cleared, and would give yesterday's claims back one day.
    for (const HappinessData& task : Table()) Store().SetInt(std::to_string(task.id), 0);
}

void HappinessManager::UpdateHappinessTime() {
    const std::string endOfDay = DateTimeUtils::ToStringFormatExact(DateTimeUtils::GetTomorrowTimeStamp());
    if (Store().GetString("next_time") != endOfDay) Store().SetString("next_time", endOfDay);
}

std::string HappinessManager::ListIds() { return Store().GetString("happiness_ids"); }

/// None when one of them is gone from the table.
static std::vector<HappinessData> StoredTasks() {
    std::vector<HappinessData> tasks;
    for (const int id : FromJsonOr<std::vector<int>>(HappinessManager::ListIds())) {
        const HappinessData* task = FirstWhere(Table(), &HappinessData::id, id);
        // One lost id drops the whole list, so that TodaysTasks draws a full set instead of
        // showing a short one.
        if (!task) return {};
        tasks.push_back(*task);
    }
    return tasks;
}

/// Four normal ones in random order, then a special one, as far as the table has them.
static std::vector<HappinessData> DrawTasks() {
    constexpr std::size_t normal = 4;
    std::vector<HappinessData> drawn = Table();
    Random::Shuffle(drawn);
    // Normal tasks move to the front and the rest is returned as a range into `drawn`, so it must
    // be copied before the erase. With six normal and two special tasks, six are cut to four and
    // one special is added, which makes five.
    const auto specials = std::ranges::stable_partition(
        drawn, [](const HappinessData& task) { return task.type == HappinessType::Normal; });
    std::vector<HappinessData> special(specials.begin(), specials.end());
    drawn.erase(specials.begin(), specials.end());
    // The minimum keeps resize from adding blank tasks when the table has fewer than four.
    drawn.resize(std::min(drawn.size(), normal));
    if (!special.empty()) drawn.push_back(special.front());
    return drawn;
}

std::vector<HappinessData> HappinessManager::TodaysTasks() {
    BeginNewDay();
    std::vector<HappinessData> tasks = StoredTasks();
    if (!tasks.empty()) return tasks;
    tasks = DrawTasks();
    std::vector<int> ids;
    for (const HappinessData& task : tasks) ids.push_back(task.id);
    Store().SetString("happiness_ids", ToText(ToJsonValue(ids)));
    // A fresh draw moves the time too, so IsAvailable turns false for today even before a claim.
    UpdateHappinessTime();
    return tasks;
}

bool HappinessManager::IsClaimed(int id) { return Store().GetInt(std::to_string(id)) == 1; }

bool HappinessManager::Claim(const HappinessData& task) {
    BeginNewDay();  // the board may have been opened yesterday
    if (IsClaimed(task.id)) return false;
    // Marked before it pays, so another call for the same task today ends at the check above.
    Store().SetInt(std::to_string(task.id), 1);
    UpdateHappinessTime();
    if (!task.rewards.config.empty())
        DataManager::GetDataModel().currency.AddGem(task.rewards.config.front().quantity,
                                                    {.reason = EVENT_NAME::DAILY_HAPPINESS, .detail = task.content});
    return true;
}
