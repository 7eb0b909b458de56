#pragma once

#include <string>

#include "scoring/sheets/RideStats.h"
#include "scoring/sheets/Score.h"

namespace Vrumble::ScoreSystem {

/// The sheets that are saved, as "Score.json" holds them.
struct Score::Holder {
    REFLECT_RECORD(Holder, FIELD_AS("Total", total) FIELD_AS("Records", records) FIELD_AS("PreviousGame", previousGame)
                               FIELD_AS("RideStats", rideStats))

    static Holder CreateEmpty() { return {}; }
    static Holder Create(const Score& total, const Score& current) { return {total, {}, current, {}}; }
    /// Reads also the earlier form, which was the total alone. Parts that are missing are empty.
    static Holder Parse(const std::string& json);

    /// Keeps the game as the previous one, and its counts where they are records.
    void OnGamePlayed(const Score& currentGameScore);
    /// Takes the game's counts out of the total, down to 0 at most.
    void CancelCurrentGameScore(const Score& currentGame);
    void ResetPrevGame() { previousGame = Score(); }

    Score total;
    Score records;
    Score previousGame;
    RideStats rideStats;
};

}  // namespace Vrumble::ScoreSystem
