#pragma once

#include <cstdint>
#include <optional>
#include <string>

#include "engine/base/OrderedMap.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "scoring/sheets/RideStats.h"

namespace Vrumble::ScoreSystem {

class ScoreType;

/// A sheet of counts, each under the full name of its kind. The static part keeps the player's sheets, in "Score.json",
/// and is the one place through which everything is counted:
///
///     Score::Achieve(ScoreType::DestroyCopCars, 1);
///
/// The file isn't written during a ride, but as soon as it is over.
class Score {
    DECLARE_RECORD(Score)

public:
    using RideStats = ScoreSystem::RideStats;
    struct Holder;
    struct ScoreInfo;

    static constexpr const char* kFileName = "Score.json";

    // ---- Counting

    /// Does nothing, and returns false, for an amount of 0 and for a kind that doesn't count at this moment.
    static bool Achieve(const ScoreType& type, std::uint32_t amount);
    /// Counts at any moment. The current game's sheet has the amount first, then the quests hear of it, then the total.
    static bool AchieveTotal(const ScoreType& type, std::uint32_t amount);
    static bool DevOnlyAchieve(const ScoreType& type, std::uint32_t amount) { return AchieveTotal(type, amount); }

    /// Points from somewhere: analytics list them by `source`. Each counts twice as long as the player has boosters, at
    /// the price of one. `forceMode` also counts when no ride is on.
    static void GainVrumblePoints(const std::string& source, std::int64_t amount, Vector3 position, bool forceMode);
    /// Gains points that have no place in the world.
    static void GainVrumblePoints(const std::string& source, std::int64_t amount, bool forceMode) {
        GainVrumblePoints(source, amount, Vector3(), forceMode);
    }
    /// Worth more in a combo and at high speed. Without a car that still drives, only `forceMode` makes it count.
    static void GainComboAffectedVrumblePoints(const std::string& source, std::uint32_t amount, Vector3 position,
                                               bool forceMode);
    /// `speedDeviance` is how far the speed is from half the car's maximum, in maxima.
    static std::uint32_t AffectVrumblePoints(std::uint32_t amount, float speedDeviance);

    /// Raised after every increase.
    static Event<const ScoreType&>& OnScoreIncreased();
    /// Raised with what boosters add to a gain, also when that is 0.
    static Event<std::int64_t>& OnVrumblePointsBonused();
    /// Raised after a gain of points, with its place.
    static Event<Vector3, const ScoreType&, std::uint32_t>& OnIncreasedAtPosition();

    // ---- The player's sheets

    static Score& Total();         ///< all that was ever counted
    static Score& Records();       ///< the best single ride, kind by kind
    static Score& PreviousGame();  ///< the last ride that counted anything
    static Score& CurrentGame();
    static RideStats& GetRideStats();

    static std::int64_t GetTotal(const ScoreType& type) { return Total().GetStats(type); }
    static std::int64_t GetTotal(const std::string& fullName) { return Total().GetStats(fullName); }
    static std::int64_t GetCurrent(const ScoreType& type) { return CurrentGame().GetStats(type); }

    /// Ends the current game. One in which nothing was counted leaves everything as it is.
    static void SetCurrentAsPrevious();
    /// Takes what the current game has counted out of the total.
    static void ResetCurrentGameScore();
    static void OnLeaveTheGame() { ResetCurrentGameScore(); }
    static void OnPlayerCrash();
    /// Forgets everything.
    static void Reset();
    static void Save();

    // ---- The player among all others

    /// -1 while nobody knows.
    static std::int32_t WorldRank();
    static void SetWorldRank(std::int32_t value);
    /// What the current game has gained since its last upload: a revived ride ends more than once.
    static std::int64_t UnsentPoints();
    /// Tells the server the unsent points. `WorldRank` is there when it answers.
    static void SendCurrentGameProgress();
    static void OnScoreActualized(const std::optional<ScoreInfo>& info);
    /// Keeps a rank for the next time that nobody can be asked.
    static void OnReceiveWorldRank(std::int32_t rank);

    // One sheet.
    /// The file in its earlier form, which was a single sheet. Empty without one.
    static Score LoadOrCreate();

    std::int64_t GetStats(const ScoreType& type) const;
    std::int64_t GetStats(const std::string& fullName) const;
    void Add(const ScoreType& type, std::int64_t amount);
    void IncreaseStats(const ScoreType& type, std::uint32_t amount) { Add(type, amount); }
    /// Outside a ride this also saves all sheets; what a ride changes is saved when it is over.
    void SetStats(const ScoreType& type, std::int64_t value);
    void IncreaseIfRecord(const std::string& fullName, std::int64_t value);
    /// The sum of all kinds whose full names begin with `category`.
    std::int64_t GetCategoryScore(const std::string& category) const;
    std::int64_t VrumblePoints() const;

    OrderedMap<std::string, std::int64_t> stats;

private:
    class Keeper;
};

/// What the server answers to an upload.
struct Score::ScoreInfo {
    DECLARE_RECORD(ScoreInfo)

    std::int32_t total_score = 0;
    std::int32_t world_rank = 0;
};

}  // namespace Vrumble::ScoreSystem
