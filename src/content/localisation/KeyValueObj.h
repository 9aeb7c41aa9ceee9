#pragma once

#include <map>
#include <string>
#include <vector>

enum class KVValueType { INT, FLOAT, STRING };

/// A named value, as configurations and screens list them.
struct KeyValueObj {
    std::string key, value;
    KVValueType type = KVValueType::INT;

    void Fields(auto& f) { f("key", key)("value", value)("type", type); }
};

/// Of two with the same name the later one counts.
inline std::map<std::string, std::string> ListToDict(const std::vector<KeyValueObj>& xi18n_params) {
    std::map<std::string, std::string> all;
    for (const KeyValueObj& each : xi18n_params) all[each.key] = each.value;
    return all;
}
