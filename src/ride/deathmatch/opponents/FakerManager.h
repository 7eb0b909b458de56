#pragma once

#include <memory>
#include <queue>
#include <string>
#include <vector>

#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "engine/time/Routine.h"
#include "ride/deathmatch/opponents/Faker.h"
#include "ride/deathmatch/opponents/FakerCreator.h"
#include "ride/deathmatch/placing/FakerPlacer.h"

namespace Engine {
class Transform;
}

namespace Vrumble::Deathmatching {

struct ContestantWithCar;
class FakerSettings;

/// Keeps the opponents of one ride. Most of them are only simulated: in each tick one thing happens to each, somebody
/// may join, and one is sent into the world. Who stays out of the picture there is simulated again.
///
/// Opponents leave the simulation only at the end of a tick, so that its list stays in order while they act.
class FakerManager {
public:
    /// Raises OutOfRangeError for too few names.
    FakerManager(const FakerSettings& settings, const std::vector<std::string>& names);

    /// Runs the ticks of that many past seconds at once.
    void SimulateTime(float dueTime);
    /// Ticks from now on.
    void StartWork();
    /// Ends the ticks, and the watch over those in the world.
    void Dispose() { subscriptions.Dispose(); }

    /// Gives the placing to that placer from now on. What earlier ones still deliver is welcome, too.
    void InitPlacer(const std::shared_ptr<EnemyPlacing::FakerPlacer>& value);
    void OnLeaderChanged(const ContestantWithCar& newLeader);
    /// Whom the opponent with that car chases: mostly a nearer one in the picture, else the player. Null without
    /// either.
    Transform* GetTarget(const Transform& host) const;

    /// All who are in the game, wherever they are.
    const std::vector<std::shared_ptr<Faker>>& Fakers() const { return fakers; }
    /// How many ticks `SimulateTime` has run.
    int TickCounter() const { return tickCounter; }

    Event<const FakerAppearEventArgs&>& FakerAppeared() { return fakerAppeared; }
    Event<const Faker&>& EnteredReality() { return enteredReality; }
    /// Raised when one is simulated again, and not for a wreck.
    Event<const Faker&>& LeftReality() { return leftReality; }

private:
    struct Simulated {
        std::shared_ptr<Faker> faker;
        float offset = 0;  ///< seconds into a tick at which it acts
    };

    static bool IsSimulated(const Faker& faker) { return faker.IsInGame() && !faker.IsInReality(); }
    static Routine TickProcess(FakerManager* manager);
    void Act(Faker& faker);
    void EndTick(double timePoint);
    void SendOneToPlacer();
    void RollNewFakerChance(double timePoint);
    void Simulate(const std::shared_ptr<Faker>& faker);
    void OnFakerTryVrumble(Faker& faker);
    void OnFakerPlacedInReality(const std::shared_ptr<Faker>& faker);
    void MakeLeaderStep();
    void Report(const std::string& message) { tickReport.push("-- " + message); }

    /// What the cars' drivers reach this through; they may outlive it.
    std::shared_ptr<const FakerManager*> anchor = std::make_shared<const FakerManager*>(this);
    Handle<const FakerSettings> settings;
    FakerCreator creator;
    std::shared_ptr<EnemyPlacing::FakerPlacer> placer;
    std::vector<std::shared_ptr<Faker>> fakers;
    std::vector<Simulated> simulatingFakers;
    std::shared_ptr<Faker> currentLeader;  ///< the last opponent who led, also while the player leads
    int tickCounter = 0;
    std::queue<std::string> tickReport;
    Event<const FakerAppearEventArgs&> fakerAppeared;
    Event<const Faker&> enteredReality;
    Event<const Faker&> leftReality;
    DisposableSet subscriptions;
};

}  // namespace Vrumble::Deathmatching
