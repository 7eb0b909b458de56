#pragma once

#include <cstddef>
#include <vector>

#include "scoring/race/VrumbleRankInfo.h"

namespace Vrumble {

/// Players by their points.
struct LeaderBoard {
    DECLARE_RECORD(LeaderBoard)

    std::int64_t last_updated = 0;    ///< seconds since 1970
    std::int32_t previousPlace = -1;  ///< the player's, before the last update
    std::vector<VrumbleRankInfo> users;

    bool IsEmpty() const { return users.empty(); }
    /// An empty entry when the player isn't among them.
    VrumbleRankInfo GetPlayerInfo() const;
    /// 0 when the player isn't among them.
    std::int32_t GetPlayerRank() const { return GetPlayerInfo().place; }
    /// Puts the entries in order.
    std::vector<VrumbleRankInfo>& GetSorted();
    /// Leaves so many of the best, and the player behind them.
    void KeepBest(std::size_t count);
    /// For logs: a line for the update and one for each entry, in order.
    std::string GetInfo();
};

}  // namespace Vrumble
