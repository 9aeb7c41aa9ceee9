/*
 * Fills a map from its settings text at first use and afterwards works in memory. Set and Delete
 * change that map, write the whole text back and then note the key in the journal. Reads go
 * through All, which loads when there is no map yet.
 */
#pragma once

#include "data/stores/StoredMap.h"

// Each type of map is made once, in the .cpp of its store: `template class StoredMap<int, std::shared_ptr<Upgrade>>;`
// The hundreds of files that see the player's save would else all compile it anew.

template <class Key, class Value>
StoredMap<Key, Value>::StoredMap(std::string key) : storageKey(std::move(key)) {}
template <class Key, class Value>
StoredMap<Key, Value>::~StoredMap() = default;

template <class Key, class Value>
auto StoredMap<Key, Value>::All() const -> const Map& {
    if (!values) Load();
    return *values;
}
template <class Key, class Value>
const Value* StoredMap<Key, Value>::Find(const Key& key) const {
    const auto found = All().find(key);
    return found == All().end() ? nullptr : &found->second;
}

template <class Key, class Value>
void StoredMap<Key, Value>::Set(const Key& key, Value value) {
    // Loads first: without it there might be no map to write to, and Write would replace the
    // stored entries by this one alone.
    All();
    (*values)[key] = value;
    Write();
    Note(key, std::move(value));
}
template <class Key, class Value>
void StoredMap<Key, Value>::Delete(const Key& key) {
    // Find has also loaded the map, so it can be used below. A key that isn't there costs neither
    // a write nor a note.
    if (!Find(key)) return;
    values->erase(key);
    Write();
    DataSyncUtils::AddDeletedKey(storageKey, ToJsonValue(key).Text());
}
template <class Key, class Value>
void StoredMap<Key, Value>::Clear() {
    // With the text emptied and the map dropped, the next read starts from nothing.
    Settings::SetString(storageKey, "");
    values.reset();
}

template <class Key, class Value>
void StoredMap<Key, Value>::NoteAll() const {
    for (const auto& [key, value] : All()) Note(key, value);
}

template <class Key, class Value>
void StoredMap<Key, Value>::Load(std::string text) const {
    // The map is made before the text is read, so All has one to give even when the text is empty
    // or broken.
    values = std::make_unique<Map>();
    if (text.empty()) text = Settings::GetString(storageKey);
    if (text.empty()) return;
    Fenced([&] {
        const JsonValue stored = ParseJson(text);
        // The inner fence costs only the member that fails; the outer one is for a text that can't
        // be parsed at all.
        for (const auto& [name, value] : stored.Members())
            if (value) Fenced([&] { (*values)[KeyOf(name)] = FromJson<Value>(value); });
    });
}
template <class Key, class Value>
std::string StoredMap<Key, Value>::ToJson() const {
    return ::ToJson(All());
}

template <class Key, class Value>
Key StoredMap<Key, Value>::KeyOf(const std::string& name) {
    // Names in JSON are text. For a number key "12" is parsed to 12, while a string key has no
    // quotes left here and would not parse.
    if constexpr (std::is_same_v<Key, std::string>)
        return name;
    else
        return FromJson<Key>(ParseJson(name));
}
template <class Key, class Value>
void StoredMap<Key, Value>::Note(const Key& key, Value value) const {
    DataSyncUtils::AddChangedKey(storageKey, ToJsonValue(key).Text(),
                                 [value = std::move(value)] { return ToJsonValue(value); });
}
template <class Key, class Value>
void StoredMap<Key, Value>::Write() {
    Settings::SetString(storageKey, ToJson());
}
