/*
 * Sets the claim mark in a daily task's record, found by its id, and instantiates the stored map
 * for such records.
 */
#include "data/stores/DataDailyTask.h"

#include "data/stores/StoredMapBodies.h"

template class StoredMap<int, std::shared_ptr<ModelDailyTaskData>>;

DataDailyTask::DataDailyTask() : GoalStore("daily_task", "daily_task_data") {}

void DataDailyTask::SetClaim(int id, int value) {
    records.Change(id, [value](ModelDailyTaskData& record) { record.IsClaim = value; });
}
