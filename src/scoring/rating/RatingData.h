#pragma once

#include <cstdint>
#include <string>

#include "engine/events/Stream.h"
#include "scoring/race/LeaderBoard.h"

namespace Vrumble {

/// How a rating's period stands at one moment.
struct RatingData {
    std::string ID;  ///< the period's number
    std::int64_t SecondsToEnd = 0;
    LeaderBoard Standings;  ///< its previous place is the player's in the period before, or -1
};

class IRatingDataProvider {
public:
    virtual ~IRatingDataProvider() = default;

    /// Sends the standings once for each subscription.
    virtual Stream<RatingData> Request() = 0;
};

}  // namespace Vrumble
