#pragma once

#include "data/stores/DataManagerBase.h"
#include "data/stores/RecordStore.h"

/// A save store that also holds how far the player is with each of many goals. A goal without a record reads as not
/// begun; the first change makes one.
template <class Record>
class GoalStore : public DataManagerBase {
public:
    GoalStore(const std::string& prefix, const std::string& recordKey) : DataManagerBase(prefix), records(recordKey) {}

    RecordStore<Record> records;

    void AddScore(int id, int score) {
        records.Change(id, [score](Record& record) { record.Score += score; });
    }
    void SetScore(int id, int score) {
        records.Change(id, [score](Record& record) { record.Score = score; });
    }
    void SetRecoment(int id, int state) {
        records.Change(id, [state](Record& record) { record.Recoment = state; });
    }

    void LoadAllDatas(const std::string& intDatas = {}, const std::string& floatDatas = {},
                      const std::string& stringDatas = {}) override {
        DataManagerBase::LoadAllDatas(intDatas, floatDatas, stringDatas);
        records.Load();
    }
};
