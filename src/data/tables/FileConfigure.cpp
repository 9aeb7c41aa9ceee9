/*
 * Keeps files by key in a plain vector, searched from the front so that their order survives, and
 * converts the list to a JSON object and back.
 */
#include "data/tables/FileConfigure.h"

#include <algorithm>

#include "engine/base/Records.h"

// The result points into the vector, so adding, removing or clearing entries can leave it
// dangling.
const FileConfigure* FileList::Find(std::string_view key) const {
    const auto found = std::ranges::find(entries, key, &Entry::first);
    return found == entries.end() ? nullptr : &found->second;
}

void FileList::Set(std::string_view key, FileConfigure file) {
    const auto found = std::ranges::find(entries, key, &Entry::first);
    if (found == entries.end())
        entries.emplace_back(key, std::move(file));
    else
        found->second = std::move(file);
}

void FileList::Clear() { entries.clear(); }
bool FileList::Empty() const { return entries.empty(); }

void FileList::Remove(std::string_view key) {
    std::erase_if(entries, [key](const Entry& entry) { return entry.first == key; });
}

void ReadJson(const JsonValue& from, FileList& to) {
    // Old entries go first, so that keys absent from the new object don't linger.
    to = {};
    for (const auto& [key, file] : from.Members()) to.Set(key, FromJson<FileConfigure>(file));
}

JsonValue WriteJson(const FileList& from) {
    JsonValue to(JsonValue::Object{});
    for (const auto& [key, file] : from) to.Set(key, ToJsonValue(file));
    return to;
}
