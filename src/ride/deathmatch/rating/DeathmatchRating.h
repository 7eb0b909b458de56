#pragma once

#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ride/deathmatch/rating/DeathmatchContestant.h"
#include "ride/deathmatch/rating/DeathmatchRatingConfig.h"
#include "ride/deathmatch/rating/DeathmatchScoreCalculator.h"

namespace Vrumble {
class DamageSource;
class VehicleController;
}  // namespace Vrumble

namespace Vrumble::Deathmatching {

struct FakerAppearEventArgs;

/// The table of one deathmatch. A contestant drops out when its car is wrecked, and whoever wrecked it is paid by the
/// victim's place: the player in the ride's points, an opponent in its score.
class DeathmatchRating {
public:
    using Standings = std::vector<DeathmatchContestant>;

    explicit DeathmatchRating(DeathmatchRatingConfig config = {}) : config(std::move(config)) {}

    /// What the table is sorted by: the score and a bonus for each kill. -1 for nobody.
    int GetRatingScore(const DeathmatchContestant* contestant) const {
        return scoreCalculator.GetTotalScore(contestant);
    }

    /// The opponent's points and its leaving count from now on.
    void OnContestantAppears(const FakerAppearEventArgs& args);
    void OnContestantAppears(const std::string& name, VehicleController& car, double timePoint);
    /// The player joins, or is back with another car.
    void OnPlayerAppears(VehicleController& car);
    /// Does nothing for somebody who isn't in the game. `finisher` may be null.
    void OnContestantDropout(const std::string& name, DeathmatchContestant* finisher);
    /// Drops out without anybody's kill.
    void OnContestantLeave(const std::string& name) { OnContestantDropout(name, nullptr); }

    /// Does nothing for somebody who isn't in the game.
    void ChangeScore(const std::string& name, int value);
    /// Makes the player's score the ride's points.
    void SetPlayerScore();

    ContestantWithCar FindContestant(const std::string& name) const;
    /// Finds who drives that car now.
    ContestantWithCar FindContestant(const VehicleController& car) const;
    /// Null until the player has joined.
    const DeathmatchContestant* PlayerAsContestant() const { return player; }
    ContestantWithCar CurrentLeaderWithCar() const {
        return leader ? FindContestant(leader->name) : ContestantWithCar();
    }

    /// All who are in the game, with their figures of this moment, the best first.
    Standings GetSortedActives() const { return GetSorted(false); }
    /// The contestants in the game, the best first. The player is among them even as a wreck.
    Standings GetSortedActives_EnsureWithPlayer() const { return GetSorted(true); }
    /// Keeps the standings of this moment for the results.
    void PrepareGameOverStats() { gameOverStats = GetSortedActives_EnsureWithPlayer(); }
    /// Prepares them unless that was done. Only the player's row follows what a wreck still brings, such as by a late
    /// explosion.
    const Standings& GameOverStats();

    /// Raised with each new leader. A tie leaves the old one.
    Event<const ContestantWithCar&>& LeaderChanged() { return leaderChanged; }
    Event<>& LeaderboardChanged() { return leaderboardChanged; }

private:
    struct Entry {
        std::unique_ptr<DeathmatchContestant> contestant;
        Handle<VehicleController> car;
    };

    Entry& Add(const std::string& name, double timePoint);
    void Join(Entry& entry, VehicleController& car);
    DeathmatchContestant* FindFinisher(const DamageSource& source) const;
    void PayKill(DeathmatchContestant& finisher, const std::string& victim, std::size_t place);
    void OnAnyContestantDropout();
    void ChangeScore(DeathmatchContestant& contestant, int value);
    void CompareWithCurrentLeader(DeathmatchContestant& contestant);
    Standings GetSorted(bool withDeadPlayer) const;
    void Sort(Standings& standings) const;

    DeathmatchRatingConfig config;
    DeathmatchScoreCalculator scoreCalculator{config};
    std::vector<Entry> contestantRegistry;  ///< in the order of joining; those who dropped out stay
    DeathmatchContestant* player = nullptr;
    DeathmatchContestant* leader = nullptr;
    std::optional<Standings> gameOverStats;
    Event<const ContestantWithCar&> leaderChanged;
    Event<> leaderboardChanged;
    DisposableSet subscriptions;
};

}  // namespace Vrumble::Deathmatching
