/*
 * Keeps the table up to date from events. Joining subscribes to a contestant's car, and for an
 * opponent also to its points and its leaving; the handlers carry the name and look the row up
 * again when they run. A wreck goes through `OnContestantDropout`, which ranks the victim, pays
 * the finisher and then looks for a leader among those left. The leader is a stored pointer that
 * changes only when somebody's total exceeds the leader's, so it must be cleared when the leader
 * drops out.
 */
#include "ride/deathmatch/rating/DeathmatchRating.h"

#include <algorithm>

#include "app/profile/Profile.h"
#include "engine/base/Format.h"
#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "ride/deathmatch/DeathmatchLog.h"
#include "ride/deathmatch/opponents/Faker.h"
#include "scoring/sheets/Score.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/DamageSource.h"

namespace Vrumble::Deathmatching {

// ---- Joining

void DeathmatchRating::OnContestantAppears(const FakerAppearEventArgs& args) {
    // Copied, because the handlers below outlive `args`.
    const std::string name = args.faker.Name();
    subscriptions.Add(args.faker.ScoreIncreased().Subscribe([this, name](int points) { ChangeScore(name, points); }));
    subscriptions.Add(args.faker.Leaved().Subscribe([this, name] { OnContestantLeave(name); }));
    OnContestantAppears(name, *args.faker.Car(), args.timePoint);
}

void DeathmatchRating::OnContestantAppears(const std::string& name, VehicleController& car, double timePoint) {
    Join(Add(name, timePoint), car);
}

void DeathmatchRating::OnPlayerAppears(VehicleController& car) {
    // On a return the old row is used again, so score, kills and time of appearance carry on.
    if (!player) player = Add(Profile::Name(), Time::Now()).contestant.get();
    player->SetAsPlayer();
    player->OnRevive();
    Join(*std::ranges::find(contestantRegistry, player, [](const Entry& entry) { return entry.contestant.get(); }),
         car);
}

DeathmatchRating::Entry& DeathmatchRating::Add(const std::string& name, double timePoint) {
    Entry& entry = contestantRegistry.emplace_back();
    // Allocated on its own, so that `player` and `leader` stay valid when the registry grows. The
    // returned entry itself lies in the vector and may move with the next `Add`.
    entry.contestant = std::make_unique<DeathmatchContestant>();
    entry.contestant->name = name;
    entry.contestant->appearTime = timePoint;
    return entry;
}

void DeathmatchRating::Join(Entry& entry, VehicleController& car) {
    // Replaces the car of an earlier life, so a search by car finds only the present one.
    entry.car = &car;
    subscriptions.Add(car.Crashed().Subscribe([this, name = entry.contestant->name](const DamageSource& source) {
        OnContestantDropout(name, FindFinisher(source));
    }));
    // Somebody who joins with a total of 0 leads at once if there is no leader, as nobody counts
    // as -1.
    CompareWithCurrentLeader(*entry.contestant);
    leaderboardChanged.Raise();
}

ContestantWithCar DeathmatchRating::FindContestant(const std::string& name) const {
    for (const Entry& entry : contestantRegistry)
        if (entry.contestant->name == name) return {entry.contestant.get(), entry.car};
    return {};
}

ContestantWithCar DeathmatchRating::FindContestant(const VehicleController& car) const {
    for (const Entry& entry : contestantRegistry)
        if (entry.car == &car) return {entry.contestant.get(), entry.car};
    return {};
}

// ---- Dropping out

DeathmatchContestant* DeathmatchRating::FindFinisher(const DamageSource& source) const {
    // A body decides alone: if it belongs to no car, or to a car that isn't in the table, nobody
    // gets the kill, whatever the name of the source.
    if (const Body* initiator = source.Initiator()) {
        const auto* car = initiator->Get<VehicleController>();
        return car ? FindContestant(*car).contestant : nullptr;
    }
    if (!source.As<NamedDamageSource>()) return nullptr;
    // Only opponents hurt each other by name. A player called "tick" has done nothing.
    DeathmatchContestant* named = FindContestant(source.Name()).contestant;
    return named == player ? nullptr : named;
}

void DeathmatchRating::OnContestantDropout(const std::string& name, DeathmatchContestant* finisher) {
    DeathmatchContestant* victim = FindContestant(name).contestant;
    // A second crash of the same wreck ends here, so no kill is paid twice.
    if (!victim || victim->IsDead()) return;
    // Taken before the victim is marked as dead, since the standings leave out the dead and its
    // place sets the reward.
    const Standings before = GetSortedActives();
    const auto place = std::size_t(std::ranges::find(before, name, &DeathmatchContestant::name) - before.begin());

    victim->OnDropout();
    if (victim == leader) {
        DeathmatchLog::Print("current leader " + name + " dropout!");
        // Without this the dead leader's total would still have to be beaten. Now any total from 0
        // up wins the lead.
        leader = nullptr;
    }
    // Who falls by its own weapon has no kill. Only the player, who may come back, scores as a wreck.
    if (finisher && finisher != victim && (finisher->isPlayer || !finisher->IsDead())) {
        PayKill(*finisher, name, place);
    } else {
        DeathmatchLog::Print(name + " dropout");
    }
    // Comes after the payment, so that the finisher's new total counts in the choice of a leader.
    OnAnyContestantDropout();
    leaderboardChanged.Raise();
}

void DeathmatchRating::PayKill(DeathmatchContestant& finisher, const std::string& victim, std::size_t place) {
    // Counted before the score changes, so that the comparison in `ChangeScore` includes the kill
    // bonus.
    finisher.IncreaseKills();
    // With a bonus of 1000 and a first coefficient of 0.5, the leader in place 0 brings 1500. A
    // place beyond the list brings 1000.
    const int reward = config.GetKillSPReward(place);
    if (finisher.isPlayer) {
        // Paid into the ride's points; the player's row takes them over in `SetPlayerScore`.
        // Adding them to the row here would make it differ from the ride.
        ScoreSystem::Score::GainVrumblePoints("kill_contestant", reward,
                                              FindContestant(victim).car->GetTransform().Position(), false);
    } else {
        ChangeScore(finisher, reward);
    }
    DeathmatchLog::Print(
        Format("{0} killed by {1} (place {2}, killer reward {3})", victim, finisher.name, place, reward));
}

void DeathmatchRating::OnAnyContestantDropout() {
    DeathmatchContestant* best = nullptr;
    for (const Entry& entry : contestantRegistry) {
        if (entry.contestant->IsDead()) continue;
        entry.contestant->OnOpponentDropout();
        // `best` starts as null, which counts as -1, so a total of 0 is enough. In a tie the one
        // who joined earlier stays.
        if (GetRatingScore(entry.contestant.get()) > GetRatingScore(best)) best = entry.contestant.get();
    }
    // Changes nothing while the old leader is still in the game and unbeaten.
    if (best) CompareWithCurrentLeader(*best);
}

// ---- Scores

void DeathmatchRating::ChangeScore(const std::string& name, int value) {
    DeathmatchContestant* contestant = FindContestant(name).contestant;
    // The check for the dead is made only here. The overload below lacks it, so that
    // `SetPlayerScore` can still credit a wrecked player.
    if (contestant && !contestant->IsDead()) ChangeScore(*contestant, value);
}

void DeathmatchRating::ChangeScore(DeathmatchContestant& contestant, int value) {
    if (value == 0) return;
    contestant.IncreaseScore(value);
    // Only a gain can bring the lead. A leader who loses points keeps it until a comparison finds
    // somebody with more.
    if (value > 0) CompareWithCurrentLeader(contestant);
    leaderboardChanged.Raise();
}

void DeathmatchRating::SetPlayerScore() {
    // Passes on the difference: with 700 in the row and 1000 in the ride, 300 are added. Equal
    // figures give 0, which raises no event.
    if (player) ChangeScore(*player, int(ScoreSystem::Score::CurrentGame().VrumblePoints()) - player->score);
}

void DeathmatchRating::CompareWithCurrentLeader(DeathmatchContestant& contestant) {
    const int total = GetRatingScore(&contestant);
    // The leader's own gains end here as well, since its total is compared with itself.
    if (contestant.IsDead() || total <= GetRatingScore(leader)) return;
    DeathmatchLog::Print(Format("new leader {0} inbound. Prev score {1}, new leader score {2}", contestant.name,
                                GetRatingScore(leader), total));
    // Set before the event, because `CurrentLeaderWithCar` reads it.
    leader = &contestant;
    leaderChanged.Raise(CurrentLeaderWithCar());
}

DeathmatchRating::Standings DeathmatchRating::GetSorted(bool withDeadPlayer) const {
    Standings standings;
    for (const Entry& entry : contestantRegistry)
        if (!entry.contestant->IsDead() || (withDeadPlayer && entry.contestant->isPlayer))
            standings.push_back(*entry.contestant);
    Sort(standings);
    return standings;
}

void DeathmatchRating::Sort(Standings& standings) const {
    // Stable, so that equal totals keep the order they had, which in fresh standings is the order
    // of joining.
    std::ranges::stable_sort(standings,
                             [this](const auto& x, const auto& y) { return scoreCalculator.Compare(&x, &y) < 0; });
}

const DeathmatchRating::Standings& DeathmatchRating::GameOverStats() {
    if (!gameOverStats) PrepareGameOverStats();
    // The other rows stay frozen. The player's is copied anew at each call, and may then belong in
    // another place, hence the second sorting.
    for (DeathmatchContestant& each : *gameOverStats)
        if (each.isPlayer) each = *player;
    Sort(*gameOverStats);
    return *gameOverStats;
}

}  // namespace Vrumble::Deathmatching
