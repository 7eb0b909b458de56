#pragma once

#include <cstdint>
#include <vector>

#include "engine/types/Reflect.h"
#include "scoring/league/LeagueContestant.h"

namespace Vrumble {

/// The bots of one league, as the file "LeagueBots" holds them.
struct LeagueBotsData {
    REFLECT_RECORD(LeagueBotsData, FIELDS(Bots, LastUpdate, LeagueID))

    std::vector<LeagueContestant> Bots;
    std::int64_t LastUpdate = 0;  ///< only stored
    std::int32_t LeagueID = -1;

    bool IsValid(std::int32_t id) const { return LeagueID == id && !Bots.empty(); }
    void Reset(std::int32_t id) {
        Bots.clear();
        LeagueID = id;
    }
};

/// Fills up leagues in which few people play.
class LeagueBotsHelper {
public:
    static constexpr const char* kFileName = "LeagueBots";

    /// The server's table of the stored league with its bots. They join after the league's first step, gain points in
    /// proportion to the multiplier, and stand still in its last eighth.
    static LeagueTable AddBots(LeagueTable source, std::int32_t additionalScoreMultiplyer);
};

}  // namespace Vrumble
