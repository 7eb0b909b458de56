#pragma once

#include <algorithm>
#include <cstdint>
#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// One row of a league's table: a player, as the server sends it, or a bot.
struct LeagueContestant {
    REFLECT_RECORD(LeagueContestant, FIELDS(is_player, user_name, score))

    std::int32_t is_player = 0;  ///< above 0 for the player who asks; -1 for a bot
    std::string user_name;
    std::int32_t score = 0;

    bool IsPlayer() const { return is_player > 0; }
    /// Raises the score to that value; it never falls.
    void AddScoreToBot(std::int32_t value) {
        if (!IsPlayer()) score = std::max(score, value);
    }
};

/// Best first.
using LeagueTable = std::vector<LeagueContestant>;

}  // namespace Vrumble
