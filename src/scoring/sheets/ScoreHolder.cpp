/*
 * Turns the text of the save file into sheets and carries a ride's counts into the records, or
 * back out of the total. Parse reads into optional parts first, so that a missing part can be told
 * from an empty one.
 */
#include "scoring/sheets/ScoreHolder.h"

#include <algorithm>
#include <cstdint>
#include <optional>

#include "core/storage/SerializeExtensions.h"

namespace Vrumble::ScoreSystem {
namespace {

/// A file may lack any part, or have null in its place.
struct StoredScoreSheets {
    REFLECT_RECORD(StoredScoreSheets, FIELD_AS("Total", total) FIELD_AS("Records", records)
                                          FIELD_AS("PreviousGame", previousGame) FIELD_AS("RideStats", rideStats))
    std::optional<Score> total;
    std::optional<Score> records;
    std::optional<Score> previousGame;
    std::optional<RideStats> rideStats;
};

}  // namespace

Score::Holder Score::Holder::Parse(const std::string& json) {
    const auto stored = GetFromJson<StoredScoreSheets>(json);
    // Without a total the same text is read again as a single sheet. An empty total that is
    // present doesn't lead there.
    return {stored.total ? *stored.total : GetFromJson<Score>(json), stored.records.value_or(Score()),
            stored.previousGame.value_or(Score()), stored.rideStats.value_or(RideStats())};
}

// The previous game is replaced as a whole, the records kind by kind: a record of 40 survives a
// 25.
void Score::Holder::OnGamePlayed(const Score& currentGameScore) {
    previousGame = currentGameScore;
    for (const auto& [fullName, count] : currentGameScore.stats) records.IncreaseIfRecord(fullName, count);
}

void Score::Holder::CancelCurrentGameScore(const Score& currentGame) {
    // Kinds that the total lacks are skipped, not created. A total of 120 less 50 leaves 70, and
    // 30 less 50 leaves 0.
    for (const auto& [fullName, count] : currentGame.stats)
        if (const auto kept = total.stats.find(fullName); kept != total.stats.end())
            kept->second = std::max<std::int64_t>(0, kept->second - count);
}

}  // namespace Vrumble::ScoreSystem
