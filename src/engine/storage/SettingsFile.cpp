#include "storage/SettingsFile.h"

#include <fcntl.h>
#include <sqlite3.h>
#include <unistd.h>

#include <cmath>

#include "base/Error.h"
#include "base/Log.h"
#include "storage/Files.h"

namespace engine {

namespace fs = std::filesystem;

namespace {

/// The file is no whole database with our table.
struct Damage : Error {
    using Error::Error;
};

fs::path With(fs::path path, const char* ending) { return path += ending; }

}  // namespace

class Database {
public:
    /// The file must be there; ":memory:" needs none.
    explicit Database(const fs::path& file) : path(file) {
        sqlite3* opened = nullptr;
        const int result = sqlite3_open_v2(path.c_str(), &opened, SQLITE_OPEN_READWRITE, nullptr);
        handle.reset(opened);
        Check(result);
    }

    void Run(const char* sql) { Check(sqlite3_exec(handle.get(), sql, nullptr, nullptr, nullptr)); }
    void CopyTo(const fs::path& target);

    /// Throws for all results but success.
    void Check(int result) const {
        if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return;
        const std::string text = path.string() + ": " + sqlite3_errmsg(handle.get());
        switch (result & 0xff) {
            case SQLITE_CORRUPT:
            case SQLITE_NOTADB:
            case SQLITE_ERROR:  // the statements are right, so the tables are wrong
                throw Damage(text);
            case SQLITE_BUSY:
                throw Error(path.string() + " is in use: the game runs already");
            default:
                throw Error(text);
        }
    }

    sqlite3* Handle() const { return handle.get(); }

private:
    struct Close {
        void operator()(sqlite3* open) const { sqlite3_close(open); }
    };
    fs::path path;
    std::unique_ptr<sqlite3, Close> handle;
};

namespace {

class Statement {
public:
    Statement(Database& in, const char* sql) : database(in) {
        sqlite3_stmt* prepared = nullptr;
        const int result = sqlite3_prepare_v2(database.Handle(), sql, -1, &prepared, nullptr);
        handle.reset(prepared);
        database.Check(result);
    }

    /// Says whether there is a row; without one the statement is ready to run again.
    bool Step() {
        const int result = sqlite3_step(handle.get());
        if (result != SQLITE_ROW) sqlite3_reset(handle.get());
        database.Check(result);
        return result == SQLITE_ROW;
    }

    /// Texts stay with the caller until the statement has run.
    void Bind(int at, const std::string& text) {
        database.Check(sqlite3_bind_text64(handle.get(), at, text.data(), text.size(), SQLITE_STATIC, SQLITE_UTF8));
    }
    void Bind(int at, int number) { database.Check(sqlite3_bind_int(handle.get(), at, number)); }
    void Bind(int at, float number) { database.Check(sqlite3_bind_double(handle.get(), at, number)); }

    std::string Text(int column) const {
        const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(handle.get(), column));
        return {text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(handle.get(), column))};
    }
    SettingsValue Value(int column) const {
        switch (sqlite3_column_type(handle.get(), column)) {
            case SQLITE_INTEGER:
                return sqlite3_column_int(handle.get(), column);
            case SQLITE_FLOAT:
                return static_cast<float>(sqlite3_column_double(handle.get(), column));
            case SQLITE_NULL:  // what becomes of a number that is none
                return std::nanf("");
            default:
                return Text(column);
        }
    }

private:
    struct Finalize {
        void operator()(sqlite3_stmt* open) const { sqlite3_finalize(open); }
    };
    Database& database;
    std::unique_ptr<sqlite3_stmt, Finalize> handle;
};

/// None when the file is damaged or lost.
std::unique_ptr<Database> OpenGood(const fs::path& path, SettingsValues& values) {
    if (!Files::Exists(path)) return nullptr;
    try {
        auto database = std::make_unique<Database>(path);
        // A write then waits for no disk; the end of the power can take the last ones, but never breaks the file.
        // A new file gets its journal without those waits, too: they would take longer than the rest of the start.
        database->Run("PRAGMA locking_mode = EXCLUSIVE; PRAGMA synchronous = OFF; PRAGMA journal_mode = WAL");
        database->Run("PRAGMA synchronous = NORMAL");
        Statement check(*database, "PRAGMA integrity_check(1)");
        if (!check.Step() || check.Text(0) != "ok") return nullptr;

        values.clear();
        for (Statement rows(*database, "SELECT key, value FROM settings"); rows.Step();)
            values.insert_or_assign(rows.Text(0), rows.Value(1));
        return database;
    } catch (const Damage&) {
        return nullptr;
    }
}

/// Puts the copy, or else an empty store, in the place of what is there. Cut short at any point, the next start goes
/// on.
void Replace(const fs::path& path, const fs::path& copy) {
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
    source->CopyTo(path);
}

}  // namespace

void Database::CopyTo(const fs::path& target) {
    const fs::path temporary = With(target, ".new");
    Files::Delete(temporary);
    Run("PRAGMA synchronous = OFF");  // the copy would wait for the disk several times; once is enough, below
    Statement copy(*this, "VACUUM INTO ?");
    copy.Bind(1, temporary.native());
    copy.Step();
    Run("PRAGMA synchronous = NORMAL");
    // The copy may soon be all there is, so it has to have reached the disk before the old one goes.
    const int file = open(temporary.c_str(), O_RDONLY | O_CLOEXEC);
    const bool isOnDisk = file >= 0 && fsync(file) == 0;
    if (file >= 0) close(file);
    if (!isOnDisk) Files::Fail("write", temporary, errno);
    Files::Move(temporary, target);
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
    Fenced([&] { database->CopyTo(copy); });  // a full disk doesn't keep the game from starting
}

SettingsFile::~SettingsFile() = default;

void SettingsFile::Write(const SettingsValues& values, const std::set<std::string>& keys) {
    database->Run("BEGIN IMMEDIATE");
    try {
        Statement put(*database, "INSERT OR REPLACE INTO settings VALUES (?, ?)");
        Statement remove(*database, "DELETE FROM settings WHERE key = ?");
        for (const std::string& key : keys) {
            const auto found = values.find(key);
            Statement& statement = found == values.end() ? remove : put;
            statement.Bind(1, key);
            if (found != values.end()) std::visit([&](const auto& value) { put.Bind(2, value); }, found->second);
            statement.Step();
        }
        database->Run("COMMIT");
    } catch (...) {
        sqlite3_exec(database->Handle(), "ROLLBACK", nullptr, nullptr, nullptr);  // unless SQLite already did
        throw;
    }
}

}  // namespace engine
