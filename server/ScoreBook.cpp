/*
 * Keeps players, rides and leagues in SQLite tables and lets the queries work out the places. The
 * public methods that use the data hold the mutex from start to end. Has and StandingOf take no
 * lock: they are called with it held, and locking it again would be an error, as std::mutex isn't
 * recursive. Add and JoinLeague change several tables and commit once, at their end. A player's
 * total is stored and raised with each new ride, not summed up from the rides.
 */
#include "server/ScoreBook.h"

namespace Server {
namespace {

constexpr int LeaderboardLength = 100;
// A league with 19 contestants still takes one more; with 20 it is full.
constexpr int LeagueSize = 20;

// Run at each start, and without effect on what exists already. A column changed here therefore
// doesn't reach a table in an older file.
constexpr const char* Tables[] = {
    "CREATE TABLE IF NOT EXISTS players (id TEXT PRIMARY KEY, name TEXT NOT NULL, total_score INTEGER NOT NULL)",
    "CREATE INDEX IF NOT EXISTS players_by_score ON players (total_score)",
    "CREATE TABLE IF NOT EXISTS rides (player TEXT NOT NULL, points INTEGER NOT NULL, crashes INTEGER NOT NULL, "
    "time INTEGER NOT NULL, version TEXT NOT NULL, build TEXT NOT NULL, platform TEXT NOT NULL)",
    "CREATE INDEX IF NOT EXISTS rides_by_player ON rides (player, time)",
    "CREATE TABLE IF NOT EXISTS leagues (id INTEGER PRIMARY KEY, level INTEGER NOT NULL, end_time INTEGER NOT NULL)",
    "CREATE INDEX IF NOT EXISTS leagues_by_end ON leagues (end_time, level)",
    "CREATE TABLE IF NOT EXISTS contestants (league INTEGER NOT NULL, player TEXT NOT NULL, score INTEGER NOT NULL, "
    "PRIMARY KEY (league, player))",
};

/// Players show up by their id alone when they join a league before their first ride.
constexpr const char* AddPlayer = "INSERT INTO players VALUES (?, 'Player', 0) ON CONFLICT DO NOTHING";

// Reads columns by position: place, name, score, id. Each query passed in must keep that order.
std::vector<Contestant> Read(Database::Rows rows, const std::string& user) {
    std::vector<Contestant> result;
    while (rows.Next()) result.push_back({rows.Integer(0), rows.Text(1), rows.Integer(2), rows.Text(3) == user});
    return result;
}

}  // namespace

ScoreBook::ScoreBook(const std::filesystem::path& file) : database(file) {
    for (const char* table : Tables) database.Do(table);
}

Standing ScoreBook::Add(const Ride& ride) {
    const std::scoped_lock lock(mutex);
    Database::Transaction transaction(database);
    // Checked under the lock, so two copies of one ride that arrive together can't both be added.
    // A repeat gets the present standing.
    if (Has(ride)) return StandingOf(ride.user);
    // Gives a newcomer a row with total 0, which the UPDATE below needs. The name then follows the
    // latest ride.
    database.Do(AddPlayer, ride.user);
    database.Do("UPDATE players SET name = ?, total_score = total_score + ? WHERE id = ?", ride.name, ride.points,
                ride.user);
    database.Do("INSERT INTO rides VALUES (?, ?, ?, ?, ?, ?, ?)", ride.user, ride.points, ride.crashes, ride.time,
                ride.version, ride.build, ride.platform);
    // If the player isn't in that league, no row matches and the points count for the total alone.
    if (ride.league)
        database.Do("UPDATE contestants SET score = score + ? WHERE league = ? AND player = ?", ride.points,
                    *ride.league, ride.user);
    // Read after the updates, so total and place include this ride.
    const Standing standing = StandingOf(ride.user);
    transaction.Commit();
    return standing;
}

bool ScoreBook::Has(const Ride& ride) {
    return database
        .Ask("SELECT 1 FROM rides WHERE player = ? AND time = ? AND points = ?", ride.user, ride.time, ride.points)
        .Next();
}

Standing ScoreBook::StandingOf(const std::string& user) {
    // The place is one more than the number of players with a higher total: totals of 50, 40, 40
    // and 10 give places 1, 2, 2 and 4. An unknown player gets zeros.
    auto rows = database.Ask(
        "SELECT total_score, (SELECT count(*) + 1 FROM players other WHERE other.total_score > me.total_score) "
        "FROM players me WHERE id = ?",
        user);
    return rows.Next() ? Standing{rows.Integer(0), rows.Integer(1)} : Standing();
}

std::vector<Contestant> ScoreBook::Leaderboard(const std::string& user) {
    const std::scoped_lock lock(mutex);
    // The inner query ranks all players before the outer one filters, so the places stay true. The
    // limit is on places, not rows: when three players share place 100, 102 rows come back, plus
    // the asking player if further behind.
    return Read(database.Ask("SELECT * FROM (SELECT rank() OVER (ORDER BY total_score DESC) AS place, name, "
                             "total_score, id FROM players) WHERE place <= ? OR id = ? ORDER BY place",
                             LeaderboardLength, user),
                user);
}

std::int64_t ScoreBook::JoinLeague(const std::string& user, std::int64_t level, std::int64_t endTime) {
    const std::scoped_lock lock(mutex);
    Database::Transaction transaction(database);
    // is_in is 1 for a league that has the player, 0 for one with others alone, and null for an
    // empty one, where count(player) is 0. The player's own league passes even when full and sorts
    // first; SQLite puts nulls last in descending order, so leagues with players fill up before
    // empty ones.
    auto open = database.Ask(
        "SELECT id, sum(player = ?) AS is_in FROM leagues LEFT JOIN contestants ON league = id "
        "WHERE end_time = ? AND level = ? GROUP BY id HAVING is_in > 0 OR count(player) < ? "
        "ORDER BY is_in DESC, id LIMIT 1",
        user, endTime, level, LeagueSize);
    std::int64_t league = 0;
    if (open.Next()) {
        league = open.Integer(0);
    } else {
        database.Do("INSERT INTO leagues (level, end_time) VALUES (?, ?)", level, endTime);
        // Must come before the next inserts, which may change the last id.
        league = database.LastId();
    }
    database.Do(AddPlayer, user);
    // A player who is in the league already keeps the score there.
    database.Do("INSERT INTO contestants VALUES (?, ?, 0) ON CONFLICT DO NOTHING", league, user);
    transaction.Commit();
    return league;
}

void ScoreBook::LeaveLeague(const std::string& user, std::int64_t league) {
    const std::scoped_lock lock(mutex);
    // Total and rides stay. Whoever joins the same league again starts there at 0.
    database.Do("DELETE FROM contestants WHERE league = ? AND player = ?", league, user);
}

std::optional<std::vector<Contestant>> ScoreBook::LeagueTable(const std::string& user, std::int64_t league) {
    const std::scoped_lock lock(mutex);
    // Asked separately, because the query below would list the league to an outsider as well.
    if (!database.Ask("SELECT 1 FROM contestants WHERE league = ? AND player = ?", league, user).Next())
        return std::nullopt;
    return Read(database.Ask("SELECT rank() OVER (ORDER BY score DESC) AS place, name, score, player FROM contestants "
                             "JOIN players ON player = id WHERE league = ? ORDER BY place",
                             league),
                user);
}

}  // namespace Server
