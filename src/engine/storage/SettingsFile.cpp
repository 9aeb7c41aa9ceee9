#include "storage/SettingsFile.h"

#include <cmath>

#include "base/Error.h"
#include "base/Log.h"
#include "storage/Database.h"
#include "storage/Files.h"
#include "storage/SyncFile.h"

namespace engine {

namespace fs = std::filesystem;

static fs::path With(fs::path path, const char* ending) { return path += ending; }

static SettingsValue ToSetting(const JsonValue& value) {
    using enum JsonValue::Kind;
    switch (value.GetKind()) {
        case Integer:
            return static_cast<int>(value.Int64());
        case Real:
            return static_cast<float>(value.Number());
        case Null:  // what becomes of a number that is none
            return std::nanf("");
        default:
            return value.Text();
    }
}

static void BindSetting(Statement& put, const std::string& text) { put.Bind(2, std::string_view(text)); }
static void BindSetting(Statement& put, int number) { put.Bind(2, std::int64_t{number}); }
static void BindSetting(Statement& put, float number) { put.Bind(2, double{number}); }

/// A whole copy, which has reached the disk.
static void Copy(Database& database, const fs::path& target) {
    const fs::path temporary = With(target, ".new");
    Files::Delete(temporary);
    database.Do("VACUUM INTO ?1", {temporary.string()});
    // The copy may soon be all there is, so it has to have reached the disk before the old one goes.
    SyncFile(temporary);
    Files::Move(temporary, target);
}

/// None when the file is damaged or lost.
static std::unique_ptr<Database> OpenGood(const fs::path& path, SettingsValues& values) {
    if (!Files::Exists(path)) return nullptr;
    try {
        auto database = std::make_unique<Database>(path);
        // A new file gets its journal, and the copy is made, without waits for the disk: they would take longer than
        // the rest of the start.
        database->Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA synchronous = OFF; PRAGMA journal_mode = WAL");
        if (database->Value("PRAGMA integrity_check(1)") != JsonValue("ok")) return nullptr;

        values.clear();
        for (Statement rows(*database, "SELECT key, value FROM settings"); rows.Step();)
            values.insert_or_assign(rows.Value(0).Text(), ToSetting(rows.Value(1)));
        return database;
    } catch (const DamagedDatabase&) {
        return nullptr;
    }
}

/// Puts the copy, or else an empty store, in the place of what is there. Cut short at any point, the next start goes
/// on.
static void Replace(const fs::path& path, const fs::path& copy) {
    SettingsValues ignored;
    std::unique_ptr<Database> source = OpenGood(copy, ignored);
    const bool isThere = Files::Exists(path);
    if (source || isThere)
        Log::Error(path.string() + " is damaged or lost; " + (source ? "its copy is used" : "there is no copy"));
    if (isThere) Files::Move(path, With(path, ".damaged"));
    Files::Delete(With(path, "-wal"));  // SQLite would bring it into the new file
    if (!source) {
        source = std::make_unique<Database>(":memory:");
        source->Run("CREATE TABLE settings (key TEXT PRIMARY KEY, value)");
    }
    Copy(*source, path);
}

SettingsFile::SettingsFile(const fs::path& path, SettingsValues& values) {
    const fs::path copy = With(path, ".copy");
    Files::MakeFolder(path.parent_path());
    database = OpenGood(path, values);
    if (!database) {
        Replace(path, copy);
        database = OpenGood(path, values);
        if (!database) throw Error("No settings can be stored in " + path.string());
    }
    Fenced([&] { Copy(*database, copy); });  // a full disk doesn't keep the game from starting
    // A write waits for no disk; the end of the power can take the last ones, but never breaks the file.
    database->Run("PRAGMA synchronous = NORMAL");
}

SettingsFile::~SettingsFile() = default;

void SettingsFile::Write(const SettingsValues& values, const std::set<std::string>& keys) {
    Transaction transaction(*database);
    Statement put(*database, "INSERT OR REPLACE INTO settings VALUES (?, ?)");
    Statement remove(*database, "DELETE FROM settings WHERE key = ?");
    for (const std::string& key : keys) {
        const auto found = values.find(key);
        Statement& statement = found == values.end() ? remove : put;
        statement.Bind(1, std::string_view(key));
        if (found != values.end()) std::visit([&](const auto& value) { BindSetting(put, value); }, found->second);
        statement.Step();
    }
    transaction.Commit();
}

}  // namespace engine
