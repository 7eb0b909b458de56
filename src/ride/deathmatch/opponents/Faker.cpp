/*
 * Runs an opponent that changes between a live car in the world and a switched-off one in
 * simulation. `ToReality` wakes the car and launches it, `ObserveInReality` watches it every few
 * frames and calls back once it should leave the world, and `ToSimulation` puts it to sleep.
 * Score, damage and bonuses go into the mood, and the better the mood, the less likely
 * `CheckLeaveSession` is to take the opponent out.
 */
#include "ride/deathmatch/opponents/Faker.h"

#include <cstdint>
#include <memory>

#include "core/physics/PhysicsExtensions.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Random.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/Damage.h"
#include "vehicles/damage/DamageSource.h"

namespace Vrumble::Deathmatching {

namespace {

/// What is known of a car since it entered the world.
struct RealityWatch {
    double lastCheck = Time::Now();
    float invisibleTime = 0;  ///< seconds
    float stuckTime = 0;      ///< seconds
    bool hasFallen = false;   ///< it was left behind, where the district is no longer built

    void Check(VehicleController& car) {
        constexpr float ViewMargin = 0.3f;  // m
        constexpr float LowestGround = -3;  // m
        // Checks come only every few frames, so the time since the last one is measured: the
        // exchange stores the new time and returns the old.
        const float passed = float(Time::Now() - std::exchange(lastCheck, Time::Now()));
        hasFallen = car.GetTransform().Position().y < LowestGround;
        // Only unbroken time out of view adds up, as a single check in view sets it back to 0. The
        // early return also leaves `stuckTime` as it is, so a car is turned only while it is in
        // the picture.
        if (!PhysicsExtensions::IsInCameraViewport(car.GetTransform(), ViewMargin)) {
            invisibleTime += passed;
            return;
        }
        invisibleTime = 0;
        if (!car.IsDestroyed()) TurnIfStuck(car, passed);
    }

    void TurnIfStuck(const VehicleController& car, float passed) {
        constexpr float FreeSpeed = 1.5f * Faker::speedThreshold;
        constexpr float SecondsOfPatience = 1.5f;
        const float speed = car.PhysicalModel()->GetSpeed();
        // Between the threshold and 1.5 times that speed the count stands still. With slow checks
        // 0.2 s apart, the eighth turns the car, as 1.6 s is more than 1.5.
        if (speed < Faker::speedThreshold) {
            stuckTime += passed;
        } else if (speed > FreeSpeed && stuckTime > passed) {
            stuckTime -= passed;
        }
        if (stuckTime <= SecondsOfPatience) return;
        Transform& place = car.GetTransform();
        // Faces the car the other way and sets pitch and roll to 0, so a tilted one is levelled
        // too.
        place.SetLocalRotation(Quaternion::Euler(0, place.LocalRotation().EulerAngles().y + 180, 0));
        stuckTime = 0;
    }
};

}  // namespace

Faker::Faker(std::string name, const FakerStats& stats, VehicleController& car)
    : name(std::move(name)), stats(stats), car(&car) {}

bool Faker::IsInGame() const {
    return CarExtensions::IsInGame(car);
}

bool Faker::IsVisible(float margin) const {
    return isInReality && car && PhysicsExtensions::IsInCameraViewport(car->GetTransform(), margin);
}

void Faker::Report(const std::string& message) const {
    if (reporter) reporter(message);
}

void Faker::ToSimulation() {
    isInReality = false;
    if (!car) return;
    car->TurnOff();  // an engine would go on working in every physics step
    car->Owner().SetActive(false);
    // A leader goes on from here, and finds no way back into the world from below it.
    Transform& place = car->GetTransform();
    place.SetPosition(PhysicsExtensions::SetY(place.Position(), 0));
}

void Faker::ToReality() {
    isInReality = true;
    car->Owner().SetActive(true);
    // Cleared before the launch, so that no motion from its last time in the world carries over.
    car->GetBody()->SetVelocity({});
    car->GetBody()->SetAngularVelocity({});
    car->Launch();
}

Disposable Faker::ObserveInReality(float maxInvisTime, std::function<void()> onInvisibleTooLong) const {
    constexpr int FramesApart = 5;
    const auto watch = std::make_shared<RealityWatch>();
    // The condition is tested ahead of each check, which is why `Check` may dereference the car.
    // The callback comes for a car that has fallen or is gone, too, not just for one unseen too
    // long.
    return Streams::EveryNthFrame(FramesApart)
        .TakeWhile([car = car, watch, maxInvisTime](std::int64_t) {
            return car && watch->invisibleTime < maxInvisTime && !watch->hasFallen;
        })
        .Subscribe({.next = [car = car, watch](std::int64_t) { watch->Check(*car); },
                    .failed = {},
                    .completed = std::move(onInvisibleTooLong)});
}

void Faker::IncreaseScore(int score) {
    // A score of 0 or less changes no mood and raises no event, but is still reported.
    if (score > 0) {
        ChangeMood(0.5f);
        scoreIncreased.Raise(score);
    }
    Report(Format("{0} increases score by {1}", name, score));
}

void Faker::TakeDamage(float damage, float armorIgnore, const std::string& source) {
    constexpr float HeavyDamage = 100;
    // Goes by the damage dealt, not by what takes effect: 100 still counts 1, 101 counts 2.
    ChangeMood(damage > HeavyDamage ? 2 : 1);
    const DamageResult result =
        car->TakeDamage({.amount = damage, .armorIgnore = armorIgnore, .source = DamageSource::FromName(source)});
    Report(Format("{0} takes {1} damage (of {2}; source: {3})", name, result.effectiveAmount, damage, source));
}

void Faker::GainBonus() {
    ChangeMood(2);
    bonusRequested.Raise();
}

void Faker::CheckLeaveSession() {
    // The chance to leave is 1 / (mood + 1): one in two at mood 1, one in four at mood 3.
    if (Random::Shared().Real(0, 1) >= 1 / (mood + 1)) {
        Report(Format("{0} don't leave session cause good mood ({1})", name, mood));
        return DoNothing();
    }
    // Listeners hear of the leaving before the car is wrecked; without a car they still do.
    leaved.Raise();
    Report(name + " leaves session");
    if (car) car->Crash(DamageSource::FromName("dropout"));
}

float Faker::GetRandomVrumbleDamage() {
    constexpr float HardestCrash = 500;
    return Random::Shared().Real(0, HardestCrash);
}

void Faker::SimulateVrumble(Faker& first, Faker& second) {
    // Drawn once, so both take the same raw damage, each with the other as its source.
    const float damage = GetRandomVrumbleDamage();
    first.TakeDamage(damage, second);
    second.TakeDamage(damage, first);
}

std::string Faker::ToString() const {
    return Format("Faker '{0}' on car '{1}'", name, car ? car->Name() : "");
}

}  // namespace Vrumble::Deathmatching
