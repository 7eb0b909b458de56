/*
 * Describes where a rating is stored and how fast its bots score. The two factories supply keys, a
 * file name and score ranges by bot index; WithBotPace scales the ranges, and GetRandomScore rolls
 * a gain from the one that fits. The constructor refuses empty parts.
 */
#include "scoring/rating/SaveSchema.h"

#include <utility>

#include "engine/base/Error.h"

namespace Vrumble {
namespace {

template <class T>
T RequiredInSchema(T argument, const char* name) {
    if (argument.empty()) throw MissingArgumentError(name);
    return argument;
}

// The prefix Rating gives keys such as Rating.ratingId. Prefix and file name have to differ
// between ratings, or they would overwrite each other.
SaveSchema CreateRatingSchema(const std::string& prefix, std::string fileName,
                              std::vector<SaveSchema::ScoreStep> steps) {
    return {prefix + ".ratingId",     prefix + ".previousPlayerRank",
            prefix + ".currentScore", prefix + ".currentRatingEndTime",
            std::move(fileName),      std::move(steps)};
}

}  // namespace

SaveSchema SaveSchema::CreateVrumblePointRatingSchema() {
    // Each leading number is the first bot index that its range applies to: bots 3 to 9 roll
    // between 50 and 150, bot 10 and later between 10 and 50.
    return CreateRatingSchema("Rating", "LocalRatingBots",
                              {{0, IntSpan::Create(500, 1000)},
                               {1, IntSpan::Create(300, 600)},
                               {2, IntSpan::Create(200, 400)},
                               {3, IntSpan::Create(50, 150)},
                               {10, IntSpan::Create(10, 50)}});
}

SaveSchema SaveSchema::CreateZombieRatingSchema() {
    return CreateRatingSchema("ZombieRating", "LocalZombieRatingBots",
                              {{0, IntSpan::Create(21, 53)},
                               {1, IntSpan::Create(16, 24)},
                               {2, IntSpan::Create(11, 21)},
                               {3, IntSpan::Create(8, 14)},
                               {10, IntSpan::Create(0, 11)}});
}

SaveSchema::SaveSchema(std::string ratingIdKey, std::string prevRankKey, std::string currentScoreKey,
                       std::string endTimeKey, std::string fileName, std::vector<ScoreStep> scoreMap)
    : ratingIdKey(RequiredInSchema(std::move(ratingIdKey), "ratingIdKey")),
      prevRankKey(RequiredInSchema(std::move(prevRankKey), "prevRankKey")),
      currentScoreKey(RequiredInSchema(std::move(currentScoreKey), "currentScoreKey")),
      endTimeKey(RequiredInSchema(std::move(endTimeKey), "endTimeKey")),
      fileName(RequiredInSchema(std::move(fileName), "fileName")),
      scoreMap(RequiredInSchema(std::move(scoreMap), "scoreMap")) {}

SaveSchema SaveSchema::WithBotPace(std::int32_t factor) const {
    SaveSchema faster = *this;
    // A factor of 2 turns 500 to 1000 into 1000 to 2000; the indexes stay as they are.
    for (ScoreStep& step : faster.scoreMap)
        step.scoreRange = IntSpan::Create(step.scoreRange.Min() * factor, step.scoreRange.Max() * factor);
    return faster;
}

std::int32_t SaveSchema::GetRandomScore(int index) const {
    // front() relies on the constructor having refused an empty map.
    IntSpan range = scoreMap.front().scoreRange;
    // The last match wins, so the steps must be sorted by index. Index 7 matches 0, 1, 2 and 3 but
    // not 10, and gets the range of 3.
    for (const ScoreStep& step : scoreMap)
        if (step.index <= index) range = step.scoreRange;
    return range.RollRandom();
}

}  // namespace Vrumble
