#pragma once

#include <cstdint>
#include <filesystem>
#include <mutex>
#include <optional>
#include <string>
#include <vector>

#include "server/Database.h"

namespace Server {

/// The points of one ride, as the game tells them.
struct Ride {
    std::string user;
    std::string name;
    std::int64_t points = 0;
    std::int64_t crashes = 0;  ///< of all rides so far
    std::int64_t time = 0;     ///< seconds since 1970, by the player's clock
    std::string version;
    std::string build;
    std::string platform;
    std::optional<std::int64_t> league;
};

struct Standing {
    std::int64_t totalScore = 0;
    std::int64_t place = 0;  ///< 1 is the best
};

struct Contestant {
    std::int64_t place = 0;
    std::string name;
    std::int64_t score = 0;
    bool isPlayer = false;  ///< the one who asks
};

/// Players, their rides, and the leagues that they compete in. May be used from several threads.
class ScoreBook {
public:
    explicit ScoreBook(const std::filesystem::path& file);

    /// The ride is safe on the disk when this returns. One that is there already isn't added again: the
    /// game repeats what it has no answer to, under another build.
    Standing Add(const Ride& ride);
    /// The best, and the player however far behind.
    std::vector<Contestant> Leaderboard(const std::string& user);

    /// The id of a league of that level and end with room for the player; the same one each time.
    std::int64_t JoinLeague(const std::string& user, std::int64_t level, std::int64_t endTime);
    void LeaveLeague(const std::string& user, std::int64_t league);
    /// Nothing when the player isn't in that league.
    std::optional<std::vector<Contestant>> LeagueTable(const std::string& user, std::int64_t league);

private:
    bool Has(const Ride& ride);
    Standing StandingOf(const std::string& user);

    std::mutex mutex;
    Database database;
};

}  // namespace Server
