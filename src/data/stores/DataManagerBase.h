#pragma once

#include "data/stores/StoredMap.h"

/// A save store: whole numbers, numbers and texts under short keys. All of the player's progress lies in such stores;
/// `DataModel` holds them.
///
///     int level = store.GetInt("lvl", 1);      // when there is none, 1 is stored and travels with the next push
///     int coins = store.GetInt("pc");          // when there is none, 0, and nothing is stored
class DataManagerBase {
public:
    explicit DataManagerBase(const std::string& prefix);
    virtual ~DataManagerBase();

    int GetInt(const std::string& key, int defaultValue);
    int GetInt(const std::string& key) const;
    void SetInt(const std::string& key, int value);

    float GetFloat(const std::string& key, float defaultValue);
    float GetFloat(const std::string& key) const;
    void SetFloat(const std::string& key, float value);

    std::string GetString(const std::string& key, const std::string& defaultValue);
    std::string GetString(const std::string& key) const;
    void SetString(const std::string& key, const std::string& value);

    /// A key may stand for a value of each type; this means all of them.
    bool HasKey(const std::string& key) const;
    void Delete(const std::string& key);

    /// Reads all anew, because the settings were rewritten below the store, or takes these texts instead.
    virtual void LoadAllDatas(const std::string& intDatas = {}, const std::string& floatDatas = {},
                              const std::string& stringDatas = {});
    /// Empties the store without telling the server.
    virtual void DeleteAll();
    void ClearIntValues();

    StoredMap<std::string, int> intValues;
    StoredMap<std::string, float> floatValues;
    StoredMap<std::string, std::string> stringValues;

protected:
    DataManagerBase& Store() { return *this; }  // where STORED properties lie
};
