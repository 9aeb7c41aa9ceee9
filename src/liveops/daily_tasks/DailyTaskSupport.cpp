/*
 * Keeps the list of today's tasks in step with the calendar. On a new day old scores are cleared
 * and up to one task of each kind is drawn at random from those the player has unlocked, that fit
 * with the ones drawn before and that can still be done. The ids are stored, so that later on the
 * same day the list is only put together again from them. CheckResetNewDay is the way into all
 * this and has to run before the list is of use.
 */
#include "liveops/daily_tasks/DailyTaskSupport.h"

#include <algorithm>

#include "content/packs/RestaurantUnlock.h"
#include "data/config/GameConfigManager.h"
#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "engine/base/FirstWhere.h"
#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "engine/time/DateTimeUtils.h"
#include "liveops/daily_tasks/DailyTaskCounters.h"
#include "liveops/daily_tasks/ScrollDailyTask.h"
#include "simulation/kitchen/UpgradeUtils.h"

namespace DailyTaskSupport {

namespace {

/// The three tasks of a day, and where the store keeps their ids.
constexpr struct {
    LevelType type;
    const char* key;
} kinds[TasksOfADay]{{LevelType::Easy, "ide"}, {LevelType::Normal, "idn"}, {LevelType::Hard, "idh"}};

DataDailyTask& Store() { return DataManager::GetDataModel().dailyTask; }

/// What is neither easy nor normal is hard.
LevelType KindOf(const DailyModel& task) {
    // A task of any other type thus still lands in a pool, that of the hard ones.
    return task.levelType == LevelType::Easy || task.levelType == LevelType::Normal ? task.levelType : LevelType::Hard;
}

/// Those that the player has come far enough for.
std::vector<DailyModel> OpenTasks(LevelType type) {
    // This is a copy, so erasing from it leaves the table whole.
    std::vector<DailyModel> open = GameConfigManager::Instance()->tableDailyTask.listModel;
    std::erase_if(open, [type](const DailyModel& task) {
        return KindOf(task) != type || DataManager::Instance()->GetRestaurantLevels(task.id_rest) < task.unlockLevel;
    });
    return open;
}

// The exclusion works one way: only the lists of tasks already drawn are asked, not that of the
// candidate. If the easy task excludes 12, then 12 can't follow as the normal one.
bool FitsToday(const DailyModel& task) {
    return std::ranges::none_of(*ListDailyTask, [&task](const DailyModel& drawn) {
        return std::ranges::count(drawn.excludeItem, task.idDaily) > 0;
    });
}

int SumOfPlayable(int (*count)(int restaurant)) {
    int sum = 0;
    for (const int restaurant : APIItemMapSupport::ListIdMap())
        if (APIItemMapSupport::RestCanPlayNow(restaurant)) sum += count(restaurant);
    return sum;
}

int StagesLeft(int restaurant) {
    int left = 0;
    // Three stages of 40 levels with 40, 25 and 0 of them done leave 0 + 15 + 40 = 55.
    for (int stage = 1; stage <= APIItemMapSupport::GetMaxStageRestaurant(restaurant); ++stage)
        left += APIItemMapSupport::GetMaxLevelRestaurant(restaurant) -
                DataManager::Instance()->CountLevelsByStage(restaurant, stage);
    return left;
}

/// Not everything can be done any more once the content runs out.
bool CanBeDone(const DailyModel& task) {
    constexpr int stagesOfADay = 10;
    const auto* row = FirstWhere(DailyTaskCounters, [&task](const auto& each) { return each.Serves(task.idDaily); });
    // A task that no counter serves has no limit known here and stays in the pool.
    if (!row) return true;
    // With 9 new stages left in the playable restaurants such tasks drop out; with 10 they stay.
    if (row->needsNewStages && SumOfPlayable(StagesLeft) < stagesOfADay) return false;
    // An upgrade task with a goal of 5 needs at least 5 upgrades still to be bought.
    return row->counter != DailyCounter::Upgrade || SumOfPlayable(UpgradeUtils::UpgradesLeft) >= task.goal;
}

void RandomDailyTask() {
    ListDailyTask->clear();
    // The kinds are drawn in turn, and each task joins the list at once, because FitsToday checks
    // the next candidates against it.
    for (const auto& [type, key] : kinds) {
        std::vector<DailyModel> pool = OpenTasks(type);
        std::erase_if(pool, [](const DailyModel& task) { return !FitsToday(task) || !CanBeDone(task); });
        // Cleared before the pool is checked, or else an empty pool would leave yesterday's id for
        // FindTasksOfToday to pick up.
        Store().SetInt(key, 0);
        if (pool.empty()) continue;
        const DailyModel& task = pool[static_cast<std::size_t>(Random::Range(0, static_cast<int>(pool.size()) - 1))];
        Store().SetInt(key, task.idDaily);
        // The choice is stored, so that the reward shown on the row is also the one that is paid.
        if (type == LevelType::Hard && !task.rewards.empty())
            Store().SetHardReward(Random::Range(0, static_cast<int>(task.rewards.size()) - 1));
        ListDailyTask->push_back(task);
    }
}

void FindTasksOfToday() {
    ListDailyTask->clear();
    for (const auto& [type, key] : kinds) {
        // Only the kind and the unlock level are checked here, not CanBeDone: a task drawn this
        // morning stays, even if the content for it has run out since.
        const std::vector<DailyModel> open = OpenTasks(type);
        if (const DailyModel* task = FirstWhere(open, &DailyModel::idDaily, Store().GetInt(key)))
            ListDailyTask->push_back(*task);
    }
}

void BeginDay() { Store().SetDayBegan(DateTimeUtils::ToStringFormatExact(Clock::Now())); }

/// Days with all tasks done count on only while none is left out.
void ResetOldScore() {
    BeginDay();
    Store().records.Clear();
    Store().SetClaimsToday(0);
    Store().SetHardReward(0);
    const std::string last = Store().LastFullDay();
    // A result of 1 keeps the count of full days. From 2 on a day was left out, and the count
    // starts again from 0.
    if (last.empty() || DateTimeUtils::DaysSince(DateTimeUtils::ReadSaved(last)) < 2) return;
    Store().SetLastFullDay("");
    Store().SetFullDays(0);
}

}  // namespace

bool IsDayOver() { return DateTimeUtils::IsOtherDay(Clock::Now(), DateTimeUtils::ReadSaved(Store().DayBegan())); }

void CheckResetNewDay() {
    if (Store().DayBegan().empty()) {
        BeginDay();
        RandomDailyTask();
    } else if (IsDayOver()) {
        // The reset has to come before the draw, as it sets the hard reward to 0 and would wipe
        // the one just drawn.
        ResetOldScore();
        RandomDailyTask();
        if (const auto list = ScrollDailyTask::Instance()) list->ReloadAllItem();
    } else {
        // The list lives only in memory, so it is filled again from the stored ids.
        FindTasksOfToday();
    }
}

const GameRewards& RewardsOf(const DailyModel& task) {
    static const GameRewards none;
    if (task.rewards.empty()) return none;
    const int drawn = task.levelType == LevelType::Hard ? Store().HardReward() : 0;
    // With three rewards an index of 2 gives the last of them; an index of 3, possible if the
    // table has become shorter, falls back to the first.
    return drawn > 0 && drawn < std::ssize(task.rewards) ? task.rewards[static_cast<std::size_t>(drawn)]
                                                         : task.rewards.front();
}

}  // namespace DailyTaskSupport
