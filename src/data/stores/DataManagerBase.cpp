#include "data/stores/DataManagerBase.h"

bool DataManagerBase::HasKey(const std::string& key) const {
    return stringValues.Find(key) || floatValues.Find(key) || intValues.Find(key);
}

void DataManagerBase::Delete(const std::string& key) {
    intValues.Delete(key);
    floatValues.Delete(key);
    stringValues.Delete(key);
}

void DataManagerBase::LoadAllDatas(const std::string& intDatas, const std::string& floatDatas,
                                   const std::string& stringDatas) {
    intValues.Load(intDatas);
    floatValues.Load(floatDatas);
    stringValues.Load(stringDatas);
}

void DataManagerBase::DeleteAll() {
    intValues.Clear();
    stringValues.Clear();
    floatValues.Clear();
}
