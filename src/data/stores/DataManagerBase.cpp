/*
 * Keeps values in three stored maps by type, each under the store's prefix with its own ending, so
 * that "common" gives "common_i", "common_f" and "common_s". Reads go through two `Get` helpers:
 * one leaves the store as it is, the other writes the default when the key is missing. Writes go
 * straight to the map, but a changed whole number is first noted with `DataSyncUtils`.
 */
#include "data/stores/DataManagerBase.h"

#include "data/stores/StoredMapBodies.h"

template class StoredMap<std::string, int>;
template class StoredMap<std::string, float>;
template class StoredMap<std::string, std::string>;

// A missing key gives the type's empty value, 0 or an empty text, and the map stays unchanged.
template <class T>
static T Get(const StoredMap<std::string, T>& values, const std::string& key) {
    const T* found = values.Find(key);
    return found ? *found : T();
}
template <class T>
static T Get(StoredMap<std::string, T>& values, const std::string& key, const T& defaultValue) {
    // The default is stored only if the key is missing, so a stored 0 or empty text is kept. After
    // this line the second `Find` has something to point at.
    if (!values.Find(key)) values.Set(key, defaultValue);
    return *values.Find(key);
}

DataManagerBase::DataManagerBase(const std::string& prefix)
    : intValues(prefix + "_i"), floatValues(prefix + "_f"), stringValues(prefix + "_s") {}
DataManagerBase::~DataManagerBase() = default;

int DataManagerBase::GetInt(const std::string& key, int defaultValue) { return Get(intValues, key, defaultValue); }
int DataManagerBase::GetInt(const std::string& key) const { return Get(intValues, key); }
void DataManagerBase::SetInt(const std::string& key, int value) {
    // This must come before the write, since it compares with the old value. A missing key reads
    // as 0, so a first write of 0 is stored but not noted. Floats and texts are not noted at all.
    if (value != GetInt(key)) DataSyncUtils::NotePlayed(intValues.StorageKey(), key);
    intValues.Set(key, value);
}

float DataManagerBase::GetFloat(const std::string& key, float defaultValue) {
    return Get(floatValues, key, defaultValue);
}
float DataManagerBase::GetFloat(const std::string& key) const { return Get(floatValues, key); }
void DataManagerBase::SetFloat(const std::string& key, float value) { floatValues.Set(key, value); }

std::string DataManagerBase::GetString(const std::string& key, const std::string& defaultValue) {
    return Get(stringValues, key, defaultValue);
}
std::string DataManagerBase::GetString(const std::string& key) const { return Get(stringValues, key); }
void DataManagerBase::SetString(const std::string& key, const std::string& value) { stringValues.Set(key, value); }
void DataManagerBase::ClearIntValues() { intValues.Clear(); }

bool DataManagerBase::HasKey(const std::string& key) const {
    return stringValues.Find(key) || floatValues.Find(key) || intValues.Find(key);
}

void DataManagerBase::Delete(const std::string& key) {
    // The three maps don't know of each other's keys, so each has to be asked to delete.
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
