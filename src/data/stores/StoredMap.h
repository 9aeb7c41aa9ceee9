#pragma once

#include "data/sync/DataSyncUtils.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/storage/Settings.h"

/// A map of the player's save. It lies as one JSON text under one key of the settings and is read at first use; every
/// change writes the whole text and is noted in the sync journal.
template <class Key, class Value>
class StoredMap {
public:
    using Map = std::map<Key, Value>;

    explicit StoredMap(std::string key) : storageKey(std::move(key)) {}
    StoredMap(const StoredMap&) = delete;
    StoredMap& operator=(const StoredMap&) = delete;

    const std::string& StorageKey() const { return storageKey; }
    const Map& All() const {
        if (!values) Load();
        return *values;
    }
    /// None when it isn't there.
    const Value* Find(const Key& key) const {
        const auto found = All().find(key);
        return found == All().end() ? nullptr : &found->second;
    }

    void Set(const Key& key, Value value) {
        All();
        (*values)[key] = value;
        Write();
        Note(key, std::move(value));
    }
    void Delete(const Key& key) {
        if (!Find(key)) return;
        values->erase(key);
        Write();
        DataSyncUtils::AddDeletedKey(storageKey, ToJsonValue(key).Text());
    }
    /// Removes everything here and in the settings. The journal doesn't hear of it.
    void Clear() {
        Settings::SetString(storageKey, "");
        values.reset();
    }

    /// Notes all of it in the journal, as if it had just been set.
    void NoteAll() const {
        for (const auto& [key, value] : All()) Note(key, value);
    }

    /// Takes the place of what is in memory; without a text that of the settings does. A member that can't be read is
    /// logged and left out.
    void Load(std::string text = {}) const {
        values.emplace();
        if (text.empty()) text = Settings::GetString(storageKey);
        if (text.empty()) return;
        Fenced([&] {
            const JsonValue stored = ParseJson(text);
            for (const auto& [name, value] : stored.Members())
                if (value) Fenced([&] { (*values)[KeyOf(name)] = FromJson<Value>(value); });
        });
    }
    std::string ToJson() const { return ::ToJson(All()); }

private:
    static Key KeyOf(const std::string& name) {
        if constexpr (std::is_same_v<Key, std::string>)
            return name;
        else
            return FromJson<Key>(ParseJson(name));
    }
    void Note(const Key& key, Value value) const {
        DataSyncUtils::AddChangedKey(storageKey, ToJsonValue(key).Text(),
                                     [value = std::move(value)] { return ToJsonValue(value); });
    }
    void Write() { Settings::SetString(storageKey, ToJson()); }

    std::string storageKey;
    mutable std::optional<Map> values;  // none until first use
};
