#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "engine/events/Disposable.h"
#include "engine/types/Reflect.h"
#include "scoring/league/LeagueContestant.h"

namespace Vrumble {

class LeagueData;
class ServerAnswer;

/// The server's answer to a player who wants to join a league.
struct LeagueInfo {
    REFLECT_RECORD(LeagueInfo, FIELD_AS("league_id", Id))
    std::int32_t Id = -1;
};

/// The three questions about leagues that the game server answers. Each goes out at once, and is given up when its
/// subscription is disposed. An answer without content is a failure.
class LeagueNetworker {
public:
    /// Asks for a league of the player's level. On success its end is stored; the caller stores the id.
    [[nodiscard]] static Disposable GetLeagueId(LeagueData& data, std::function<void(const LeagueInfo&)> onSuccess,
                                                std::function<void()> onError);
    /// The table comes with its bots.
    [[nodiscard]] static Disposable GetLeagueLeaderboard(std::int32_t league,
                                                         std::function<void(const LeagueTable&)> onSuccess,
                                                         std::function<void(const ServerAnswer&)> onError);
    /// Leaves the stored league on the server.
    [[nodiscard]] static Disposable SkipLeagueId(const LeagueData& data,
                                                 std::function<void(const std::string&)> onSuccess,
                                                 std::function<void()> onError);
};

}  // namespace Vrumble
