#pragma once

#include <cstdint>
#include <string>
#include <vector>

#include "core/values/IntSpan.h"

namespace Vrumble {

/// What tells one rating from the other: where it keeps its state, and how fast its bots are.
struct SaveSchema {
    /// How much a bot gains in one step. It holds for the bots from that index on, up to the next entry.
    struct ScoreStep {
        std::int32_t index = 0;
        IntSpan scoreRange;
    };

    static SaveSchema CreateVrumblePointRatingSchema();
    static SaveSchema CreateZombieRatingSchema();

    /// Raises MissingArgumentError for an empty argument.
    SaveSchema(std::string ratingIdKey, std::string prevRankKey, std::string currentScoreKey, std::string endTimeKey,
               std::string fileName, std::vector<ScoreStep> scoreMap);

    /// A copy of this schema whose bots gain `factor` times as many points.
    SaveSchema WithBotPace(std::int32_t factor) const;

    /// Draws one step for the bot at that index.
    std::int32_t GetRandomScore(int index) const;

    // Keys of the registry.
    std::string ratingIdKey;
    std::string prevRankKey;
    std::string currentScoreKey;
    std::string endTimeKey;
    std::string fileName;  ///< of the bots
    std::vector<ScoreStep> scoreMap;
};

}  // namespace Vrumble
