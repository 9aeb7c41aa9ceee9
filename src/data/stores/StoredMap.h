#pragma once

#include "data/sync/DataSyncUtils.h"
#include "engine/base/Log.h"
#include "engine/base/Records.h"
#include "engine/storage/Settings.h"

/// A map of the player's save. It lies as one JSON text under one key of the settings and is read at first use; every
/// change writes the whole text and is noted in the sync journal.
///
/// What it does stands in StoredMapBodies.h. Only a store that has a map of a new type includes that.
template <class Key, class Value>
class StoredMap {
public:
    using Map = std::map<Key, Value>;

    explicit StoredMap(std::string key);
    StoredMap(const StoredMap&) = delete;
    StoredMap& operator=(const StoredMap&) = delete;
    ~StoredMap();

    const std::string& StorageKey() const { return storageKey; }
    const Map& All() const;
    /// None when it isn't there.
    const Value* Find(const Key& key) const;

    void Set(const Key& key, Value value);
    void Delete(const Key& key);
    /// Removes everything here and in the settings. The journal doesn't hear of it.
    void Clear();

    /// Notes all of it in the journal, as if it had just been set.
    void NoteAll() const;

    /// Takes the place of what is in memory; without a text that of the settings does. A member that can't be read is
    /// logged and left out.
    void Load(std::string text = {}) const;
    std::string ToJson() const;

private:
    static Key KeyOf(const std::string& name);
    void Note(const Key& key, Value value) const;
    void Write();

    std::string storageKey;
    mutable std::unique_ptr<Map> values;  // none until first use
};
