#include "server/Database.h"

#include <sqlite3.h>

#include "engine/base/Error.h"

namespace Server {
namespace {

void Check(sqlite3* connection, int result) {
    if (result != SQLITE_OK) throw Engine::IoError(std::string("database: ") + ::sqlite3_errmsg(connection));
}

}  // namespace

void Database::Closer::operator()(sqlite3* connection) const {
    ::sqlite3_close_v2(connection);
}

void Database::Rows::Closer::operator()(sqlite3_stmt* statement) const {
    ::sqlite3_finalize(statement);
}

Database::Database(const std::filesystem::path& file) {
    sqlite3* opened = nullptr;
    const int result = ::sqlite3_open(file.c_str(), &opened);
    connection.reset(opened);
    Check(opened, result);
    ::sqlite3_busy_timeout(opened, 5000);
    Do("PRAGMA journal_mode = WAL");
    Do("PRAGMA synchronous = FULL");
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

std::string Database::Rows::Text(int column) const {
    const auto* text = reinterpret_cast<const char*>(::sqlite3_column_text(statement.get(), column));
    return text ? std::string(text, std::size_t(::sqlite3_column_bytes(statement.get(), column))) : "";
}

void Database::Rows::Bind(int place, std::int64_t value) {
    Check(::sqlite3_db_handle(statement.get()), ::sqlite3_bind_int64(statement.get(), place, value));
}

void Database::Rows::Bind(int place, std::string_view value) {
    Check(::sqlite3_db_handle(statement.get()),
          ::sqlite3_bind_text(statement.get(), place, value.data(), int(value.size()), SQLITE_TRANSIENT));
}

void Database::Transaction::Commit() {
    database.Do("COMMIT");
    isCommitted = true;
}

Database::Transaction::~Transaction() {
    if (!isCommitted) ::sqlite3_exec(database.connection.get(), "ROLLBACK", nullptr, nullptr, nullptr);
}

}  // namespace Server
