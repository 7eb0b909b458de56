#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "engine/types/Reflect.h"
#include "scoring/race/LeaderBoard.h"
#include "scoring/sheets/Score.h"

namespace Vrumble {

struct SaveSchema;

/// One bot of a rating.
struct RatingContestantInfo {
    REFLECT_RECORD(RatingContestantInfo, FIELD_AS("_name", Name) FIELD_AS("_score", Score))
    std::string Name;
    std::int64_t Score = 0;
};

/// The bots of one period of a rating. Times are seconds since 1970.
class LocalLeaderBoard {
    REFLECT_RECORD(LocalLeaderBoard, FIELDS(_bots, _lastUpdate))
public:
    static const std::vector<std::string>& GetBotsNames();
    /// 11 to 17 bots without any points.
    static LocalLeaderBoard Create(std::int64_t now);

    /// Moves each bot one step if the last step is long enough ago, and never more than one.
    void Update(std::int64_t now, const SaveSchema& schema);
    /// The bots and the player, best first. The player wins ties.
    LeaderBoard GetStandings(const std::string& playerName, std::int64_t playerScore, std::int32_t previousPlace) const;

private:
    std::vector<RatingContestantInfo> _bots;
    std::int64_t _lastUpdate = 0;
};

}  // namespace Vrumble
