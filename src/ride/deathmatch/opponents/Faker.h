#pragma once

#include <algorithm>
#include <functional>
#include <string>
#include <utility>

#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/scene/Handle.h"
#include "ride/deathmatch/settings/FakerStats.h"

namespace Vrumble {
class VehicleController;
}

namespace Vrumble::Deathmatching {

/// One opponent of a deathmatch. Its car always exists: switched off while the opponent is simulated, and driving while
/// it is in the world. Whatever happens to it lifts its mood, and the better that is, the longer it stays.
class Faker {
public:
    /// m/s below which a car in the picture counts as stuck.
    static constexpr float speedThreshold = 5;

    Faker(std::string name, const FakerStats& stats, VehicleController& car);

    const std::string& Name() const { return name; }
    const FakerStats& Stats() const { return stats; }
    /// Null when it is gone.
    VehicleController* Car() const { return car; }
    /// False once it has left or is wrecked, for good.
    bool IsInGame() const;
    bool IsInReality() const { return isInReality; }
    /// Whether the opponent is in the world, and in the picture or no further outside than the margin, in metres.
    bool IsVisible(float margin = 0.1f) const;
    float Mood() const { return mood; }
    void ChangeMood(float value) { mood = std::max(0.f, mood + value); }

    void ToSimulation();
    void ToReality();
    /// Watches the car in the world, and turns it round when it is stuck in the picture. Calls back, once, when it has
    /// been out of the picture for so many seconds on end, or is gone.
    Disposable ObserveInReality(float maxInvisTime, std::function<void()> onInvisibleTooLong) const;

    // What happens in the simulation.
    void DoNothing() const { Report(name + " does nothing"); }
    void IncreaseScore(int score);
    /// A wreck is blamed on the contestant whom `source` names.
    void TakeDamage(float damage, float armorIgnore, const std::string& source);
    void TakeDamage(float damage, const Faker& other) { TakeDamage(damage, 0, other.name); }
    void GainBonus();
    void VrumbleWithSomeone() const { vrumbledWithSomeone.Raise(); }
    void CheckLeaveSession();
    /// Lets both take the same damage, each from the other.
    static void SimulateVrumble(Faker& first, Faker& second);
    static float GetRandomVrumbleDamage();

    /// Raised when it wants to crash into another simulated opponent.
    Event<>& VrumbledWithSomeone() { return vrumbledWithSomeone; }
    /// Raised when it leaves the ride, right before its car is wrecked.
    Event<>& Leaved() { return leaved; }
    Event<int>& ScoreIncreased() { return scoreIncreased; }
    Event<>& BonusRequested() { return bonusRequested; }

    /// Takes the lines that tell what it does.
    void SetReporter(std::function<void(const std::string&)> value) { reporter = std::move(value); }
    void Report(const std::string& message) const;
    std::string ToString() const;

private:
    std::string name;
    FakerStats stats;
    Handle<VehicleController> car;
    bool isInReality = false;
    float mood = 0;
    std::function<void(const std::string&)> reporter;
    Event<> vrumbledWithSomeone;
    Event<> leaved;
    Event<int> scoreIncreased;
    Event<> bonusRequested;
};

/// A new opponent has joined.
struct FakerAppearEventArgs {
    Faker& faker;
    double timePoint = 0;  ///< game time; in the past for one who joined before the ride
};

}  // namespace Vrumble::Deathmatching
