#pragma once

#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

#include "base/Error.h"
#include "base/Json.h"

struct sqlite3;
struct sqlite3_stmt;

namespace engine {

/// The file is no whole database, or has other tables than it should.
struct DamagedDatabase : Error {
    using Error::Error;
};

/// An SQLite database. Whatever fails throws and names the file. Values reach SQL only as bound ones, `?1`, `?2`:
///
///     db.Do("UPDATE teams SET name = ?1 WHERE id = ?2", {name, 7});
///     for (const JsonValue& team : db.Rows("SELECT id, name FROM teams")) Show(team["name"].Text());
class Database {
public:
    enum class Opening { MustExist, MakeNew };

    /// ":memory:" needs no file.
    explicit Database(std::filesystem::path file, Opening opening = Opening::MustExist);

    /// Several statements, without values.
    void Run(const char* sql);

    using Values = JsonValue::List;
    /// Each row as an object, with the names of the columns.
    JsonValue::List Rows(std::string_view sql, const Values& values = {});
    /// The first row; missing when there is none.
    JsonValue Row(std::string_view sql, const Values& values = {});
    /// The first column of the first row; missing when there is none.
    JsonValue Value(std::string_view sql, const Values& values = {});
    /// Gives the number of rows that it has changed.
    int Do(std::string_view sql, const Values& values = {});
    /// The id of the row that was inserted last.
    std::int64_t LastId() const;

private:
    friend class Statement;
    friend class Transaction;
    /// Throws for all results but success.
    void Check(int result) const;

    struct Close {
        void operator()(sqlite3* open) const;
    };
    std::filesystem::path path;
    std::unique_ptr<sqlite3, Close> handle;
};

/// A statement that runs more than once, or whose rows are read one by one.
class Statement {
public:
    Statement(Database& in, std::string_view sql);

    /// Places are counted from 1. Texts stay with the caller until the statement has run.
    void Bind(int at, std::string_view text);
    void Bind(int at, std::int64_t number);
    void Bind(int at, double number);
    void Bind(int at, const JsonValue& value);
    /// Says whether there is a row; without one the statement is ready to run again.
    bool Step();

    /// Columns are counted from 0. A number, a text or null.
    JsonValue Value(int column) const;
    JsonValue Row() const;

private:
    struct Finalize {
        void operator()(sqlite3_stmt* open) const;
    };
    Database& database;
    std::unique_ptr<sqlite3_stmt, Finalize> handle;
};

/// All that happens to the database while this is there, or nothing unless `Commit` was reached.
class Transaction {
public:
    explicit Transaction(Database& on);
    ~Transaction();
    Transaction(const Transaction&) = delete;
    Transaction& operator=(const Transaction&) = delete;

    void Commit();

private:
    Database& database;
    bool isOpen = true;
};

}  // namespace engine
