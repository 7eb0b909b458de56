#pragma once

#include <cstdint>
#include <functional>
#include <memory>

#include "combat/weapons/aiming/IAimer.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"

namespace Vrumble {
class VehicleController;
}

namespace Vrumble::WeaponSystem {

class GunController;
struct PhysicalDamageable;

enum class ShooterType : std::uint8_t {
    Automatic,
    Manual,  ///< waits for the fire button before each burst
};

/// Works a gun: waits for a target, has it aimed at, fires a burst, reloads. It rests while the engine of its car does.
///
/// A state does its work one gap after it was entered, and never in the same turn. Leaving a state ends its timers.
class Shooter final : public std::enable_shared_from_this<Shooter> {
public:
    struct Stats {
        DECLARE_RECORD(Stats)

        float idleGap = 0;        ///< seconds between two looks of a waiting state
        float attackGap = 0;      ///< seconds before a burst
        float reloadGap = 0;      ///< seconds before a reload
        float fireRate = 0;       ///< a minute; for designers only, since the gun's own rate counts
        int burstLength = 0;      ///< shots
        float burstInterval = 0;  ///< seconds between the shots of a burst at least, and after it

        /// Seconds between two shots at `fireRate`.
        float FireInterval() const { return 60 / fireRate; }
    };

    enum class State : std::uint8_t {
        WaitForTarget,
        ReadyToAim,
        Aiming,
        ReadyToShoot,
        Shooting,
        Reloading,
        WaitForAmmo
    };

    /// The new shooter waits for a target.
    static std::shared_ptr<Shooter> Create(const Stats& stats, std::unique_ptr<IAimer> aimer, GunController& gun);
    ~Shooter();

    State CurrentState() const { return state; }
    IAimer& GetAimer() const { return *aimer; }
    ShooterType Type() const { return type; }
    /// Counts from the next burst on.
    void SetType(ShooterType value) { type = value; }

    /// Seconds that it waits before each burst, on top of its attack gap.
    void SetHesitation(float seconds) { hesitation = seconds; }

    /// Drops what it does, and waits for a target.
    void StartWork() { TransitionTo(State::WaitForTarget); }
    void SetTarget(const PhysicalDamageable& target);
    /// The fire button. A shooter that isn't ready yet fires without waiting for its aim.
    void ExecuteShootCommand();
    /// Ends the shooter for good: it enters no state any more.
    void Dispose();

private:
    Shooter(const Stats& stats, std::unique_ptr<IAimer> aimer, GunController& gun);

    void TransitionTo(State next);
    void OnEntry();
    /// Looks every idle gap, and goes on once the condition holds.
    void WaitUntil(std::function<bool()> condition, State next);
    void After(float seconds, std::function<void()> action);
    bool IsResting() const;
    void Shoot();
    void OnBurstEnded();
    void Reload();
    void OnTargetLost();

    Stats stats;
    std::unique_ptr<IAimer> aimer;
    Handle<GunController> gun;
    Handle<VehicleController> car;  ///< none for a gun on anything else
    ShooterType type = ShooterType::Automatic;
    State state = State::WaitForTarget;
    float hesitation = 0;  ///< seconds
    bool shootAllowed = false;
    bool isDisposed = false;
    Disposable stateWork;  ///< the timer, poll or burst of the current state
    DisposableSet subscriptions;
};

}  // namespace Vrumble::WeaponSystem
