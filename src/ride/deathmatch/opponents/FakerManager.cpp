/*
 * Runs the opponents of a ride in ticks, either many at once for past time or spread over frames
 * from then on. In a tick each simulated opponent acts; the end of the tick clears out those who
 * left, hands one to the placer and may create a new one. The placer's event brings an opponent
 * into the world, where it is watched until it has been out of the picture too long and returns to
 * the simulation. The leader is moved about separately and can enter the world without queueing.
 * The list of all opponents and the list of simulated ones are kept apart, and an opponent can be
 * missing from the second while it waits for a place.
 */
#include "ride/deathmatch/opponents/FakerManager.h"

#include <algorithm>
#include <cstdint>

#include "carlogic/ai/SimpleTargetProvider.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Random.h"
#include "engine/math/Vector3.h"
#include "engine/platform/Console.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "ride/deathmatch/DeathmatchLog.h"
#include "ride/deathmatch/opponents/FakerBonusDistributor.h"
#include "ride/deathmatch/rating/DeathmatchContestant.h"
#include "ride/deathmatch/settings/FakerLeaderStats.h"
#include "ride/deathmatch/settings/FakerSettings.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble::Deathmatching {

// The drivers' getter holds the anchor weakly and returns null once the manager is gone. The
// anchor must be declared before the creator, as members are initialised in that order and the
// lambda copies it here.
FakerManager::FakerManager(const FakerSettings& settings, const std::vector<std::string>& names)
    : settings(&settings), creator(names, settings, [self = std::weak_ptr(anchor)](Transform& host) {
          const auto manager = self.lock();
          return manager ? (*manager)->GetTarget(host) : nullptr;
      }) {}

// ---- Ticks

void FakerManager::SimulateTime(float dueTime) {
    const float duration = settings->tickStats.duration;
    // A started tick counts as a whole one: 25 seconds with ticks of 10 give three, stamped 25, 15
    // and 5 seconds ago. A due time of zero gives none.
    for (int tick = 0; float(tick) < dueTime / duration; ++tick, ++tickCounter) {
        DeathmatchLog::Print(Format("simulates tick {0} for {1} fakers", tickCounter, simulatingFakers.size()));
        // The state is checked again for each, since an earlier opponent's crash in this tick may
        // have wrecked a later one.
        for (const Simulated& each : simulatingFakers)
            if (IsSimulated(*each.faker)) settings->tickStats.SimulateRandomAction(*each.faker);
        EndTick(Time::Now() - dueTime + duration * float(tick));
    }
}

void FakerManager::StartWork() {
    subscriptions.Add(Streams::Interval(settings->tickStats.duration).Subscribe([this](std::int64_t) {
        // The running tick joins the subscriptions as well, so that Dispose also stops one that is
        // halfway through.
        subscriptions.Add(Streams::FromRoutine([this] { return TickProcess(this); }).Subscribe());
    }));
}

Routine FakerManager::TickProcess(FakerManager* manager) {
    std::vector<Simulated>& field = manager->simulatingFakers;
    const double start = Time::Now();
    // Goes by index and reads the size anew, because an opponent may return from the world and be
    // appended while the routine waits for a frame.
    for (std::size_t i = 0; i < field.size();) {
        // Waits for the entry at the index only, which is why the list has to be sorted by offset.
        // With offsets 0.2 and 0.7 the first acts in the first frame at least 0.2 seconds after
        // the start. One appended with a smaller offset than those before it still waits for them.
        if (Time::Now() - start < field[i].offset) {
            co_await NextFrame();
            continue;
        }
        manager->Act(*field[i].faker);
        // Draws the moment for the next tick; the entry stays where it is until the sort below.
        field[i++].offset = Random::Shared().Real(0, 1);
    }
    co_await NextFrame();
    manager->EndTick(Time::Now());
    co_await NextFrame();
    // Sorting comes after the end of the tick, so that newcomers are included, and the one sent to
    // the placer is taken from the order of the tick just run.
    std::ranges::stable_sort(field, {}, &Simulated::offset);
}

void FakerManager::Act(Faker& faker) {
    Guarded([&] {
        if (IsSimulated(faker)) settings->tickStats.SimulateRandomAction(faker);
        // Comes after the action, which may have ended the leader's game; the step checks for that
        // itself.
        if (&faker == currentLeader.get()) MakeLeaderStep();
    });
}

void FakerManager::EndTick(double timePoint) {
    // The clearing comes first, so that the entry handed to the placer is one still simulated.
    // This also removes a leader who was put into the world during the tick.
    std::erase_if(simulatingFakers, [](const Simulated& each) { return !IsSimulated(*each.faker); });
    std::erase_if(fakers, [](const std::shared_ptr<Faker>& faker) { return !faker->IsInGame(); });
    SendOneToPlacer();
    RollNewFakerChance(timePoint);
    Report("-- tick ends");
    DeathmatchLog::Report(tickReport);
}

void FakerManager::SendOneToPlacer() {
    constexpr int Crowd = 4;
    if (!placer || simulatingFakers.empty()) return;
    // Both conditions must hold: five in the world with one in the picture stop the sending, five
    // with none in the picture don't, nor do four.
    const bool isCrowded = std::ranges::count_if(fakers, &Faker::IsInReality) > Crowd &&
                           std::ranges::any_of(fakers, [](const auto& faker) { return faker->IsVisible(0); });
    const std::shared_ptr<Faker> first = simulatingFakers.front().faker;
    // A leader at the front holds up the sending for this tick, since it enters the world through
    // its own steps.
    if (isCrowded || first == currentLeader) return;
    // While it waits for a place it no longer acts, and others can't pick it for a crash.
    simulatingFakers.erase(simulatingFakers.begin());
    placer->AddEnemyToPlacing(first);
}

void FakerManager::RollNewFakerChance(double timePoint) {
    if (creator.NamesLeft() == 0) return;
    // Asks for the chance with the newcomer counted in. A chance of 0 never lets anyone join, as
    // the draw is at least 0.
    if (settings->GetNewFakerCurrentChance(int(simulatingFakers.size()) + 1) <= Random::Shared().Real(0, 1)) return;

    int totalLevel = 0;
    for (const auto& faker : fakers) totalLevel += faker->Stats().carLevel;
    const std::shared_ptr<Faker> faker = creator.Create(settings->GetRandomFakerStats(float(totalLevel)));
    faker->SetReporter([this](const std::string& message) { Report(message); });
    Report(
        Format("created {0} level faker {1} (car {2})", faker->Stats().carLevel, faker->Name(), faker->Car()->Name()));
    // Captures a plain reference, because a shared pointer stored in the opponent's own event
    // would keep it alive for good.
    subscriptions.Add(faker->VrumbledWithSomeone().Subscribe([this, &itself = *faker] { OnFakerTryVrumble(itself); }));
    fakers.push_back(faker);
    Simulate(faker);
    // Raised last, so that listeners already find the newcomer among the opponents.
    fakerAppeared.Raise({*faker, timePoint});
}

void FakerManager::Simulate(const std::shared_ptr<Faker>& faker) {
    faker->ToSimulation();
    // A leader that entered the world by itself stays listed until the tick ends. Without this
    // check, one back before then would be listed twice and act twice a tick.
    if (std::ranges::find(simulatingFakers, faker, &Simulated::faker) == simulatingFakers.end())
        simulatingFakers.push_back({faker, Random::Shared().Real(0, 1)});
}

void FakerManager::OnFakerTryVrumble(Faker& faker) {
    // Takes the first other simulated opponent in list order, not a random one. If there is none,
    // it takes a tick's damage alone.
    for (const Simulated& other : simulatingFakers)
        if (other.faker.get() != &faker && IsSimulated(*other.faker))
            return Faker::SimulateVrumble(faker, *other.faker);
    Report(faker.Name() + " vrumble try failed");
    faker.TakeDamage(settings->tickStats.GetRandomDamageTo(faker.Stats()), 0, "tick");
}

// ---- The world

void FakerManager::InitPlacer(const std::shared_ptr<EnemyPlacing::FakerPlacer>& value) {
    placer = value;
    subscriptions.Add(placer->EnemyPlaced().Subscribe([this](const auto& faker) { OnFakerPlacedInReality(faker); }));
}

void FakerManager::OnFakerPlacedInReality(const std::shared_ptr<Faker>& faker) {
    Report("Faker " + faker->Name() + " placed to reality");
    if (settings->tickStats.IsRolledBonus()) FakerBonusDistributor(settings->bonusStats).DistribureRandom(*faker);
    enteredReality.Raise(*faker);

    // Fixed on entering: with a limit of 10 seconds the leader gets 20, and a later change of the
    // lead doesn't alter that.
    const float maxInvisTime = settings->maxInvisTime * (faker == currentLeader ? 2.f : 1.f);
    subscriptions.Add(faker->ObserveInReality(maxInvisTime, [this, faker] {
        if (!faker->IsInGame()) return;  // a wreck lies where it is until it is removed
        Simulate(faker);
        Report("Faker " + faker->Name() + " placed back to simulation");
        leftReality.Raise(*faker);
    }));
}

Transform* FakerManager::GetTarget(const Transform& host) const {
    constexpr float ChanceToKeepToPlayer = 0.2f;
    Transform* player = SimpleTargetProvider::Default()->GetTarget();
    if (!player) {
        DeathmatchLog::Print(Format("invalid operation: host - {0}, default target - {1}", host.Name(), ""));
        return nullptr;
    }
    // Takes the first match in list order, not the nearest. Each candidate that is in the picture
    // and nearer than the player is passed over with a chance of 0.2, so with two of them the
    // player is still chosen in about 4% of cases.
    for (const auto& faker : fakers) {
        if (!faker->IsInGame() || !faker->IsVisible(0)) continue;
        Transform& other = faker->Car()->GetTransform();
        const bool isNearer =
            SquaredDistance(other.Position(), host.Position()) < SquaredDistance(player->Position(), host.Position());
        if (&other == &host || !isNearer || Random::Shared().Real(0, 1) <= ChanceToKeepToPlayer) continue;
        DeathmatchLog::Print(Format("{0} changed target to {1}", host.Name(), other.Name()));
        return &other;
    }
    return player;
}

// ---- The leader

void FakerManager::OnLeaderChanged(const ContestantWithCar& newLeader) {
    if (!newLeader.contestant || newLeader.contestant->isPlayer) return;
    // The contestant is matched by its car. If no opponent has that car, nobody is the leader any
    // more.
    const auto found = std::ranges::find(fakers, newLeader.car.Get(), &Faker::Car);
    currentLeader = found != fakers.end() ? *found : nullptr;
    if (!placer || !currentLeader || !IsSimulated(*currentLeader)) return;

    const Quaternion turn = Quaternion::Euler(0, float(Random::Shared().Below(360)), 0);
    // Puts a simulated leader at the base distance from the placer's centre, in a random
    // direction, and then lets it take its first step at once.
    const Vector3 way = turn * Vector3::Forward() * settings->leaderStats.baseDistanceToPlayer;
    currentLeader->Car()->GetTransform().SetPosition(placer->GetCenterPosition() + way);
    MakeLeaderStep();
}

void FakerManager::MakeLeaderStep() {
    constexpr int LargestTurn = 10;  // degrees
    // The copy keeps hold of this opponent for the whole step, even if a listener to its placement
    // changes the leader. It must not be null, which both callers make sure of.
    const std::shared_ptr<Faker> leader = currentLeader;
    const VehicleController* player = VehicleRegistry::CurrentPlayer();
    if (!player || !placer || !IsSimulated(*leader)) return;

    const FakerLeaderStats& stats = settings->leaderStats;
    Transform& place = leader->Car()->GetTransform();
    const Vector3 from = place.Position();
    const Vector3 away = from - player->GetTransform().Position();
    const float distance = away.Length();
    const float speed = leader->Car()->GetEngine().MaxSpeed();
    if (distance > stats.MaxDistance()) {
        // Too far off, it halves the distance: from 600 to 300.
        place.SetPosition(from - away / 2);
    } else if (distance < stats.closeDistanceToPlayer) {
        // Too close, it backs away by twice its top speed, but at most doubles the distance: at 50
        // with a speed of 40 it moves 50, at 100 with a speed of 30 it moves 60.
        place.SetPosition(from + away.Normalized() * std::min(distance, 2 * speed));
    } else if (distance >= stats.baseDistanceToPlayer || !placer->TryPlaceEnemyImmediately(leader, from)) {
        const float heading =
            place.Rotation().EulerAngles().y + float(Random::Shared().Integer(-LargestTurn, LargestTurn));
        // The rotation has to be set before the forward direction is read. Pitch and roll are
        // zero, so the wandering keeps its height.
        place.SetRotation(Quaternion::Euler(0, heading, 0));
        place.SetPosition(from + place.Forward() * speed);
    }
    const auto text = [](Vector3 point) { return Format("({0:0.0}, {1:0.0}, {2:0.0})", point.x, point.y, point.z); };
    Report(Format("current leader {0} moves from {1} to {2} in simulation", leader->Name(), text(from),
                  text(place.Position())));
}

}  // namespace Vrumble::Deathmatching
