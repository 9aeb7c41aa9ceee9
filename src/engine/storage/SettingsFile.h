#pragma once

#include <filesystem>
#include <map>
#include <memory>
#include <set>
#include <string>
#include <variant>

namespace engine {

class Database;

using SettingsValue = std::variant<std::string, int, float>;
using SettingsValues = std::map<std::string, SettingsValue, std::less<>>;

/// The file behind a settings store: an SQLite database, which outlives a kill of the program at any moment.
///
/// Each start checks it. A good one is copied beside itself ("settings.db.copy"). A damaged one is put aside
/// ("settings.db.damaged") and the copy takes its place, as it does when the file is lost.
class SettingsFile {
public:
    /// Reads all that the file holds into `values`. Throws when it can't be used though it may be good: no permission,
    /// or another program has it open.
    SettingsFile(const std::filesystem::path& path, SettingsValues& values);
    ~SettingsFile();

    /// Brings what `values` says of these keys into the file, all or none. A key without a value is deleted.
    void Write(const SettingsValues& values, const std::set<std::string>& keys);

private:
    std::unique_ptr<Database> database;
};

}  // namespace engine
