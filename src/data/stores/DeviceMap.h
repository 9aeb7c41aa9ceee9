#pragma once

#include <map>
#include <optional>
#include <string>

#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/storage/Settings.h"

/// A map that belongs to the device and not to the player's save. It lies as one JSON text under one key of the
/// settings and is read at first use; every change writes the whole text.
template <class Key, class Value>
class DeviceMap {
public:
    /// `complaint` begins the line in the log about a text that can't be read; then there is nothing in the map.
    DeviceMap(const char* storageKey, const char* complaint) : key(storageKey), begin(complaint) {}

    /// None when it isn't there.
    const Value* Find(const Key& name) const {
        const auto found = All().find(name);
        return found == All().end() ? nullptr : &found->second;
    }
    void Set(const Key& name, Value value) {
        All()[name] = std::move(value);
        Write();
    }
    void Delete(const Key& name) {
        if (All().erase(name) > 0) Write();
    }
    void Clear() {
        All().clear();
        Write();
    }

private:
    std::map<Key, Value>& All() const {
        if (values) return *values;
        values.emplace();
        const std::string text = Settings::Device().GetString(key);
        try {
            if (!text.empty()) FromJson(text, *values);
        } catch (const std::exception& error) {
            Log::Error(begin + std::string(error.what()));
        }
        return *values;
    }
    void Write() const { Settings::Device().SetString(key, ToJson(*values)); }

    const char *key, *begin;
    mutable std::optional<std::map<Key, Value>> values;  // none until first use
};
