/*
 * Checks the tables for what players are given or work towards: the lucky box, happiness, the
 * daily bonus, daily tasks and achievements. GoalChecks lists each function with its tables, and
 * CheckDesign calls them with a Report for the first one. Apart from the rows, they test that the
 * ids fit what the code counts, since a goal whose id no counter serves could not be reached.
 */
#include <algorithm>
#include <set>

#include "engine/base/EnumNames.h"
#include "liveops/daily_tasks/DailyTaskCounters.h"
#include "packer/tables/TableCheck.h"

namespace packer {

namespace {

void CheckLuckyBox(Tables tables, const Report& report) { CheckDraw(tables.tableLucky.rewards, "rewards", report); }

void CheckHappiness(Tables tables, const Report& report) {
    const auto& tasks = tables.tableHappiness.datas;
    const auto special = std::ranges::count(tasks, HappinessType::Special, &HappinessData::type);
    // Five tasks with one special among them pass. Four with one special leave 3 normal ones and
    // are reported.
    if (std::ssize(tasks) - special < 4 || special != 1)
        report("tasks", "there must be four normal ones and a special one");
    for (const HappinessData& task : tasks) {
        const std::string entry = "task " + Number(task.id);
        report.Term(entry, "Happiness/content_" + Number(task.id));
        if (!BeginsWith(task.rewards, REWARD_TYPE::GEM)) report(entry, "its rewards must begin with gems");
    }
}

void CheckDailyBonus(Tables tables, const Report& report) {
    if (tables.tableDailyBonus.datas.size() != 7) report("days", "there must be seven");
    for (const DailyBonusData& day : tables.tableDailyBonus.datas)
        report.Picture("day " + Number(day.day), common, day.img);
}

/// Only the first task of a counter moves on a day, so those of easier kinds exclude the others.
void CheckCounters(const std::vector<DailyModel>& tasks, const Report& report) {
    // Pairs with a repeated id are skipped below, since an id in excludeItem could not say which
    // of its tasks is meant.
    const std::set<int> twice = ExpectOneOfEach(tasks, &DailyModel::idDaily, "task", report);
    for (const DailyTaskCounter& counter : DailyTaskCounters)
        for (const DailyModel& task : tasks)
            for (const DailyModel& other : tasks) {
                if (twice.contains(task.idDaily) || twice.contains(other.idDaily)) continue;
                // Only the task of the lower levelType must name the other. If one counter serves
                // task 3 and the harder task 8, then 3 must exclude 8, but 8 need not exclude 3.
                // Two tasks of the same kind are not compared, nor is a task with itself.
                if (task.levelType < other.levelType && counter.Serves(task.idDaily) && counter.Serves(other.idDaily) &&
                    std::ranges::count(task.excludeItem, other.idDaily) == 0)
                    report("task " + Number(task.idDaily),
                           "excludeItem must name " + Number(other.idDaily) + ", which counts the same");
            }
}

void CheckDailyTasks(Tables tables, const Report& report) {
    if (tables.tableDailyTask.RewardBox.config.empty()) report("reward_box", "seven days of tasks must pay something");
    std::set<LevelType> open;
    for (const DailyModel& task : tables.tableDailyTask.listModel) {
        const std::string entry = "task " + Number(task.idDaily);
        // Open from the start means in restaurant 1 with no level to reach first. The kinds found
        // here are compared with all values of LevelType after the loop.
        if (task.id_rest == 1 && task.unlockLevel == 0) open.insert(task.levelType);
        report.Term(entry, "DailyTask/title_" + Number(task.idDaily), {"GOAL"});
        const auto counts = [&task](const DailyTaskCounter& counter) { return counter.Serves(task.idDaily); };
        if (std::ranges::none_of(DailyTaskCounters, counts)) report(entry, "nothing counts for a task of this id");
        if (task.rewards.empty()) report(entry, "there are no rewards");
        // Each set is tested by itself, so a task with several bad sets is reported once for each.
        for (const GameRewards& set : task.rewards)
            if (set.config.empty() || set.config.size() > 2) report(entry, "a set of rewards has one or two of them");
    }
    for (const auto& [type, name] : engine::EnumNames<LevelType>())
        if (!open.contains(type)) report(std::string(name), "one task of each kind must be open from the start");
    CheckCounters(tables.tableDailyTask.listModel, report);
}

void CheckAchievements(Tables tables, const Report& report) {
    constexpr std::size_t stars = 3;  // have pictures
    const auto& all = tables.tableAchievement.datasFull;
    ExpectOneOfEach(all, &AchievementModel::idAchi, "achievement", report);
    for (const int id : {10, 11, 17}) {
        const auto found = std::ranges::find(all, id, &AchievementModel::idAchi);
        // An achievement that is there but hidden is as wrong as a missing one.
        if (found == all.end() || found->hide) report("achievement " + Number(id), "it must be shown");
    }
    for (const AchievementModel& each : all) {
        const std::string entry = "achievement " + Number(each.idAchi);
        report.Term(entry, "Achievement/title_" + Number(each.idAchi));
        report.Term(entry, "Achievement/content_" + Number(each.idAchi), {"GOAL"});
        // With the type Default it is the id that decides what is counted, and only 1 to 18 will
        // do. Other types may have any id.
        if (each.typeAchi == AchievementType::Default && (each.idAchi < 1 || each.idAchi > 18))
            report(entry, "nothing counts for this id; it needs another typeAchi");
        // The test for an empty list must come first, as min needs an element. Targets of 10 and 0
        // are reported because the lowest is 0.
        if (each.goal.empty() || std::ranges::min(each.goal) <= 0) report(entry, "all targets must be above 0");
        if (each.goal.size() != each.rewards.size()) report(entry, "there must be as many targets as rewards");
        if (each.goal.size() > stars) report(entry, "there are pictures for " + Number(stars) + " stars only");
        const auto& map = tables.tableMap.listItemMap;
        // An idRestaurant of 0 or less names no restaurant, so it is not looked up.
        if (each.idRestaurant > 0 && std::ranges::find(map, each.idRestaurant, &ItemMapConfigure::id_map) == map.end())
            report(entry, "restaurant " + Number(each.idRestaurant) + " is not on the map");
    }
}

}  // namespace

// Achievements also need table_map, because they look up their restaurant there. If it can't be
// read, their check is left out.
std::vector<TableCheck> GoalChecks() {
    return {
        {{"table_lucky_box"}, CheckLuckyBox},
        {{"table_happiness"}, CheckHappiness},
        {{"table_daily_bonus"}, CheckDailyBonus},
        {{"table_daily_task"}, CheckDailyTasks},
        {{"table_achievement", "table_map"}, CheckAchievements},
    };
}

}  // namespace packer
