/*
 * Wraps an SQLite connection with its statements and transactions and turns failing result codes
 * into exceptions. `Rows`, `Row`, `Value` and `Do` each prepare a statement, bind the values in
 * order, step through it and drop it again. Statements and transactions hold a reference to their
 * database, so it must outlive them; SQLite also refuses to close a connection that has open
 * statements.
 */
#include "storage/Database.h"

#include <sqlite3.h>

#include "base/Text.h"

namespace engine {

void Database::Close::operator()(sqlite3* open) const { sqlite3_close(open); }
void Statement::Finalize::operator()(sqlite3_stmt* open) const { sqlite3_finalize(open); }

/// SQLite's own one knows only English letters.
static void Lower(sqlite3_context* context, int, sqlite3_value** values) {
    const auto* text = reinterpret_cast<const char*>(sqlite3_value_text(values[0]));
    if (!text) return sqlite3_result_null(context);
    // The bytes are counted after the text is fetched, since fetching may convert the value and
    // change its length.
    const std::string lower = Lower(std::string_view(text, static_cast<std::size_t>(sqlite3_value_bytes(values[0]))));
    sqlite3_result_text64(context, lower.data(), lower.size(), SQLITE_TRANSIENT, SQLITE_UTF8);
}

Database::Database(std::filesystem::path file, Opening opening) : path(std::move(file)) {
    const int flags = SQLITE_OPEN_READWRITE | (opening == Opening::MakeNew ? SQLITE_OPEN_CREATE : 0);
    sqlite3* opened = nullptr;
    const int result = sqlite3_open_v2(path.c_str(), &opened, flags, nullptr);
    // Taken over before the check, because SQLite usually gives a handle even when opening fails:
    // it has to be closed, and `Check` reads the message from it.
    handle.reset(opened);
    Check(result);
    constexpr int kind = SQLITE_UTF8 | SQLITE_DETERMINISTIC;
    Check(sqlite3_create_function_v2(opened, "LOWER", 1, kind, nullptr, Lower, nullptr, nullptr, nullptr));
}

// Stops at the first statement that fails. Those before it keep their effect unless a transaction
// surrounds them.
void Database::Run(const char* sql) { Check(sqlite3_exec(handle.get(), sql, nullptr, nullptr, nullptr)); }

// The message is that of the connection's latest failure, so this has to run before any unrelated
// call on the same connection.
void Database::Check(int result) const {
    if (result == SQLITE_OK || result == SQLITE_ROW || result == SQLITE_DONE) return;
    const std::string text = path.string() + ": " + sqlite3_errmsg(handle.get());
    // Extended codes carry the basic one in their low byte: 517 is 2 * 256 + 5, and 5 is
    // SQLITE_BUSY.
    switch (result & 0xff) {
        case SQLITE_CORRUPT:
        case SQLITE_NOTADB:
        case SQLITE_ERROR:  // the statements are right, so the tables are wrong
            throw DamagedDatabase(text);
        case SQLITE_BUSY:
            throw Error(path.string() + " is in use: the program runs already");
        default:
            throw Error(text);
    }
}

static void Bind(Statement& statement, const Database::Values& values) {
    // Raised before each use, so the first value goes to `?1`.
    int at = 0;
    for (const JsonValue& value : values) statement.Bind(++at, value);
}

JsonValue::List Database::Rows(std::string_view sql, const Values& values) {
    Statement statement(*this, sql);
    engine::Bind(statement, values);
    JsonValue::List rows;
    while (statement.Step()) rows.push_back(statement.Row());
    return rows;
}

JsonValue Database::Row(std::string_view sql, const Values& values) {
    Statement statement(*this, sql);
    engine::Bind(statement, values);
    return statement.Step() ? statement.Row() : JsonValue();
}

// A null in the column comes back as null, which differs from the missing value that stands for no
// row.
JsonValue Database::Value(std::string_view sql, const Values& values) {
    Statement statement(*this, sql);
    engine::Bind(statement, values);
    return statement.Step() ? statement.Value(0) : JsonValue();
}

int Database::Do(std::string_view sql, const Values& values) {
    Statement statement(*this, sql);
    engine::Bind(statement, values);
    // Rows, such as those of a RETURNING clause, are passed over; the statement is complete only
    // when it has been stepped to its end.
    while (statement.Step()) {
    }
    // SQLite counts for the latest INSERT, UPDATE or DELETE, so after another kind of statement
    // this is still the number of an earlier one.
    return sqlite3_changes(handle.get());
}

std::int64_t Database::LastId() const { return sqlite3_last_insert_rowid(handle.get()); }

// Compiles only the first statement in the text; several at once are for `Database::Run`.
Statement::Statement(Database& in, std::string_view sql) : database(in) {
    sqlite3_stmt* prepared = nullptr;
    const int result =
        sqlite3_prepare_v2(database.handle.get(), sql.data(), static_cast<int>(sql.size()), &prepared, nullptr);
    handle.reset(prepared);
    database.Check(result);
}

void Statement::Bind(int at, std::string_view text) {
    const char* data = text.data() ? text.data() : "";  // no address would be null
    database.Check(sqlite3_bind_text64(handle.get(), at, data, text.size(), SQLITE_STATIC, SQLITE_UTF8));
}
void Statement::Bind(int at, std::int64_t number) { database.Check(sqlite3_bind_int64(handle.get(), at, number)); }
void Statement::Bind(int at, double number) { database.Check(sqlite3_bind_double(handle.get(), at, number)); }

void Statement::Bind(int at, const JsonValue& value) {
    using enum JsonValue::Kind;
    switch (value.GetKind()) {
        case Missing:
        case Null:
            return database.Check(sqlite3_bind_null(handle.get(), at));
        case Bool:
            // SQLite has no type for truth values: true is stored as 1 and reads back as an
            // integer.
            return Bind(at, std::int64_t{value.Bool()});
        case Integer:
            return Bind(at, value.Int64());
        case Real:
            return Bind(at, value.Number());
        default:
            // This text ends with the block, so SQLite is told to copy it, unlike in the overload
            // for string views.
            const std::string text = value.Text();
            database.Check(
                sqlite3_bind_text64(handle.get(), at, text.data(), text.size(), SQLITE_TRANSIENT, SQLITE_UTF8));
    }
}

bool Statement::Step() {
    const int result = sqlite3_step(handle.get());
    // Also done after a failure, so that the statement holds no lock and can run again. The bound
    // values survive a reset; a text that was bound without a copy must therefore still be there
    // for the next run.
    if (result != SQLITE_ROW) sqlite3_reset(handle.get());
    database.Check(result);
    return result == SQLITE_ROW;
}

JsonValue Statement::Value(int column) const {
    switch (sqlite3_column_type(handle.get(), column)) {
        case SQLITE_INTEGER:
            return sqlite3_column_int64(handle.get(), column);
        case SQLITE_FLOAT:
            return sqlite3_column_double(handle.get(), column);
        case SQLITE_NULL:
            return nullptr;
        default: {
            // Fetched before its bytes are counted, as fetching may convert it, and copied because
            // the address lasts only until the next step.
            const auto* text = reinterpret_cast<const char*>(sqlite3_column_text(handle.get(), column));
            return std::string(text ? text : "", static_cast<std::size_t>(sqlite3_column_bytes(handle.get(), column)));
        }
    }
}

JsonValue Statement::Row() const {
    JsonValue::Object row;
    for (int column = 0; column < sqlite3_column_count(handle.get()); ++column)
        row.push_back({sqlite3_column_name(handle.get(), column), Value(column)});
    return row;
}

// IMMEDIATE takes the write lock at once, so another writer shows up here and not halfway through
// the work. Transactions can't be nested: SQLite refuses a second BEGIN on the same connection.
Transaction::Transaction(Database& on) : database(on) { database.Run("BEGIN IMMEDIATE"); }

// Calls SQLite directly and ignores the result, since `Run` could throw out of a destructor.
Transaction::~Transaction() {
    // SQLite may have done so itself.
    if (isOpen) sqlite3_exec(database.handle.get(), "ROLLBACK", nullptr, nullptr, nullptr);
}

void Transaction::Commit() {
    database.Run("COMMIT");
    // Reached only when COMMIT has succeeded; after a failed one the destructor still rolls back.
    isOpen = false;
}

}  // namespace engine
