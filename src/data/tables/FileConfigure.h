#pragma once

#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace engine {
class JsonValue;
}

/// A file that the game can fetch after it was installed.
struct FileConfigure {
    std::string name_file{};
    std::string path_download{};  ///< its address
    int version = 0;
    std::string save_path{};  ///< a folder below the persistent one
    int res = 0;              ///< wanted from this restaurant on
    int is_zip = 0;
    int require_version = 0;  ///< the game doesn't go on with an older one

    void Fields(auto& f) {
        f("name_file", name_file)("path_download", path_download)("version", version)("save_path", save_path);
        f("res", res)("is_zip", is_zip)("require_version", require_version);
    }
};

/// Such files by their keys, in the order in which a manifest names them.
class FileList {
public:
    using Entry = std::pair<std::string, FileConfigure>;

    const FileConfigure* Find(std::string_view key) const;
    /// A new one comes last; one that is there keeps its place.
    void Set(std::string_view key, FileConfigure file);
    void Remove(std::string_view key);
    void Clear();

    bool Empty() const;
    std::size_t Size() const { return entries.size(); }
    auto begin() const { return entries.begin(); }
    auto end() const { return entries.end(); }

private:
    std::vector<Entry> entries;
};

void ReadJson(const engine::JsonValue& from, FileList& to);
engine::JsonValue WriteJson(const FileList& from);
