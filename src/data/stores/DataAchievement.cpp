/*
 * Changes single fields of an achievement's record, found by its id. Each method hands
 * `records.Change` a small function that edits the record in place, so fields it doesn't touch
 * keep their values.
 */
#include "data/stores/DataAchievement.h"

#include "data/stores/StoredMapBodies.h"

template class StoredMap<int, std::shared_ptr<ModelAchievementData>>;

DataAchievement::DataAchievement() : GoalStore("achi", "achi") {}

void DataAchievement::AddStep(int id) {
    records.Change(id, [](ModelAchievementData& record) { ++record.Step; });
}
void DataAchievement::SetClaimStep(int id, int claimStep) {
    records.Change(id, [claimStep](ModelAchievementData& record) { record.ClaimStep = claimStep; });
}
void DataAchievement::SetStep(int id, int step) {
    records.Change(id, [step](ModelAchievementData& record) { record.Step = step; });
}
