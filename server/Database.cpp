/*
 * Wraps an SQLite connection and its statements in owners that release them, and turns result
 * codes into exceptions. A question is prepared, gets its arguments bound, and is stepped by
 * Rows::Next. Check sorts failures into damaged data and all others, and the constructor relies on
 * that split to replace only a damaged file.
 */
#include "server/Database.h"

#include <sqlite3.h>
#include <cstdio>

#include "engine/base/Error.h"
#include "engine/platform/Files.h"

namespace Server {
namespace {

void Check(sqlite3* connection, int result) {
    if (result == SQLITE_OK) return;
    const std::string reason = std::string("database: ") + ::sqlite3_errmsg(connection);
    if (result == SQLITE_CORRUPT || result == SQLITE_NOTADB) throw Engine::DataError(reason);
    throw Engine::IoError(reason);
}

}  // namespace

// The v2 call puts off closing until the last statement is finalized, so a Rows may outlive its
// Database.
void Database::Closer::operator()(sqlite3* connection) const {
    ::sqlite3_close_v2(connection);
}

void Database::Rows::Closer::operator()(sqlite3_stmt* statement) const {
    ::sqlite3_finalize(statement);
}

Database::Database(const std::filesystem::path& file) {
    try {
        Open(file);
    } catch (const Engine::DataError& error) {
        // The connection must let go of the file before it is moved. The companions move along, so
        // that the new database doesn't meet the old one's log; either may be missing, hence the
        // ignored error.
        connection.reset();
        const std::filesystem::path kept = Engine::Files::SetAside(file);
        for (const char* companion : {"-wal", "-shm"}) {
            std::error_code none;
            std::filesystem::rename(file.string() + companion, kept.string() + companion, none);
        }
        std::fprintf(stderr, "vrumble-server: %s; it is kept as %s\n", error.what(), kept.c_str());
        Open(file);
    }
}

void Database::Open(const std::filesystem::path& file) {
    sqlite3* opened = nullptr;
    const int result = ::sqlite3_open(file.c_str(), &opened);
    // SQLite usually hands out a connection even when opening fails. Owning it before the check
    // gets it closed if Check throws.
    connection.reset(opened);
    Check(opened, result);
    ::sqlite3_busy_timeout(opened, 5000);
    Do("PRAGMA journal_mode = WAL");
    Do("PRAGMA synchronous = FULL");
    if (Rows check = Ask("PRAGMA quick_check(1)"); !check.Next() || check.Text(0) != "ok")
        throw Engine::DataError("database: its pages are damaged");
}

Database::Rows Database::Prepare(std::string_view sql) {
    sqlite3_stmt* statement = nullptr;
    Check(connection.get(), ::sqlite3_prepare_v2(connection.get(), sql.data(), int(sql.size()), &statement, nullptr));
    return Rows(statement);
}

std::int64_t Database::LastId() const {
    return ::sqlite3_last_insert_rowid(connection.get());
}

bool Database::Rows::Next() {
    const int result = ::sqlite3_step(statement.get());
    if (result == SQLITE_ROW) return true;
    if (result != SQLITE_DONE) Check(::sqlite3_db_handle(statement.get()), result);
    return false;
}

std::int64_t Database::Rows::Integer(int column) const {
    return ::sqlite3_column_int64(statement.get(), column);
}

// NULL becomes an empty string. The length comes from SQLite, so zero characters inside the text
// survive.
std::string Database::Rows::Text(int column) const {
    const auto* text = reinterpret_cast<const char*>(::sqlite3_column_text(statement.get(), column));
    return text ? std::string(text, std::size_t(::sqlite3_column_bytes(statement.get(), column))) : "";
}

void Database::Rows::Bind(int place, std::int64_t value) {
    Check(::sqlite3_db_handle(statement.get()), ::sqlite3_bind_int64(statement.get(), place, value));
}

// SQLITE_TRANSIENT makes SQLite copy the text, since the value may be gone before the statement is
// stepped.
void Database::Rows::Bind(int place, std::string_view value) {
    Check(::sqlite3_db_handle(statement.get()),
          ::sqlite3_bind_text(statement.get(), place, value.data(), int(value.size()), SQLITE_TRANSIENT));
}

void Database::Transaction::Commit() {
    database.Do("COMMIT");
    isCommitted = true;
}

// When COMMIT throws, isCommitted is still false and this rolls back. The result is ignored,
// because a destructor must not throw.
Database::Transaction::~Transaction() {
    if (!isCommitted) ::sqlite3_exec(database.connection.get(), "ROLLBACK", nullptr, nullptr, nullptr);
}

}  // namespace Server
