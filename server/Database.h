#pragma once

#include <concepts>
#include <cstdint>
#include <filesystem>
#include <memory>
#include <string>
#include <string_view>

struct sqlite3;
struct sqlite3_stmt;

namespace Server {

/// An SQLite file. What was written is on the disk when the call that ends the transaction returns. Everything raises
/// IoError when it fails.
class Database {
public:
    /// One question, run row by row:
    ///
    ///     for (auto players = database.Ask("SELECT name FROM players WHERE score > ?", 10); players.Next();)
    ///         Greet(players.Text(0));
    class Rows {
    public:
        /// Goes to the next row, at first to the first one; false when there is none.
        bool Next();
        std::int64_t Integer(int column) const;
        std::string Text(int column) const;

    private:
        friend class Database;
        struct Closer {
            void operator()(sqlite3_stmt* statement) const;
        };
        explicit Rows(sqlite3_stmt* statement) : statement(statement) {}
        void Bind(int place, std::int64_t value);
        void Bind(int place, std::string_view value);

        std::unique_ptr<sqlite3_stmt, Closer> statement;
    };

    /// A damaged file is set aside, and a new one begun.
    explicit Database(const std::filesystem::path& file);

    /// The arguments stand for the question marks.
    template <class... Arguments>
    Rows Ask(std::string_view sql, const Arguments&... arguments) {
        Rows rows = Prepare(sql);
        [[maybe_unused]] int place = 0;  // there may be no arguments
        (Bind(rows, ++place, arguments), ...);
        return rows;
    }
    template <class... Arguments>
    void Do(std::string_view sql, const Arguments&... arguments) {
        Ask(sql, arguments...).Next();
    }
    std::int64_t LastId() const;

    /// All or nothing: what isn't committed is undone.
    class Transaction {
    public:
        explicit Transaction(Database& database) : database(database) { database.Do("BEGIN IMMEDIATE"); }
        ~Transaction();
        Transaction(const Transaction&) = delete;
        void Commit();

    private:
        Database& database;
        bool isCommitted = false;
    };

private:
    struct Closer {
        void operator()(sqlite3* connection) const;
    };

    /// Raises DataError for a damaged file.
    void Open(const std::filesystem::path& file);
    Rows Prepare(std::string_view sql);
    static void Bind(Rows& rows, int place, std::integral auto value) { rows.Bind(place, std::int64_t(value)); }
    static void Bind(Rows& rows, int place, const std::string& value) { rows.Bind(place, value); }

    std::unique_ptr<sqlite3, Closer> connection;
};

}  // namespace Server
