/*
 * Works out the next step of an achievement afresh from the table and the save. Star achievements
 * are measured by the restaurant's own progress, the others by the Score that AchievementManager
 * gathers.
 */
#include "liveops/achievements/AchievementProgress.h"

#include <algorithm>

#include "data/stores/DataManager.h"
#include "data/tables/APIItemMapSupport.h"
#include "data/tables/GoalTables.h"

AchievementProgress AchievementProgress::Of(const AchievementModel& achievement) {
    DataModel& save = DataManager::GetDataModel();
    const auto record = save.achievement.records.Get(achievement.idAchi);
    AchievementProgress progress;
    progress.steps = static_cast<int>(std::min(achievement.goal.size(), achievement.rewards.size()));
    progress.step = std::clamp(record->Step, 0, progress.steps);  // the table may have been longer once
    // With all steps claimed there is no goal left to index; done and needed stay 0.
    if (progress.IsFinished()) return progress;

    const int rest = achievement.idRestaurant;
    progress.needed = achievement.goal[static_cast<std::size_t>(progress.step)];
    switch (achievement.typeAchi) {
        case AchievementType::Star_Count:
            progress.done = save.Restaurant(rest).Stars();
            break;
        case AchievementType::Star_Finish_Stage:
            // Step 0 is about stage 1, step 1 about stage 2. The number of levels replaces the
            // goal from the table.
            progress.done = DataManager::Instance()->CountLevelsByStage(rest, progress.step + 1);
            progress.needed = APIItemMapSupport::GetMaxLevelRestaurant(rest);
            break;
        default:
            progress.done = record->Score;
    }
    return progress;
}
