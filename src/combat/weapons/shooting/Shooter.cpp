/*
 * Runs a gun as a state machine. TransitionTo records the state and starts a timer for its gap;
 * when that ends, OnEntry does the state's work, which polls, aims, fires or reloads. Polls, the
 * end of a burst, and events of the gun and the aimer bring the next transition. The one stateWork
 * slot holds what the current state has pending, so a new transition cancels it.
 */
#include "combat/weapons/shooting/Shooter.h"

#include <utility>

#include "combat/weapons/controllers/GunController.h"
#include "combat/weapons/controllers/GunControllerExtensions.h"
#include "combat/weapons/targets/PhysicalDamageable.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/VehicleController.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(Shooter::Stats,
            FIELDS(idleGap, attackGap, reloadGap, fireRate, burstLength, burstInterval) NEEDED(fireRate, burstLength))

Shooter::Shooter(const Stats& stats, std::unique_ptr<IAimer> aimer, GunController& gun)
    : stats(stats), aimer(std::move(aimer)), gun(&gun), car(gun.GetInParents<VehicleController>()) {}

// Timers and polls capture a plain this, so the pending one has to end before the members go.
Shooter::~Shooter() {
    stateWork.Dispose();
}

std::shared_ptr<Shooter> Shooter::Create(const Stats& stats, std::unique_ptr<IAimer> aimer, GunController& gun) {
    const std::shared_ptr<Shooter> made(new Shooter(stats, std::move(aimer), gun));
    Shooter& shooter = *made;
    // Makes a handler that acts only in the state it belongs to. An Aimed event that comes during
    // Reloading, for example, changes nothing.
    const auto leads = [&shooter](State from, State to) {
        return [&shooter, from, to] {
            if (shooter.state == from) shooter.TransitionTo(to);
        };
    };
    shooter.subscriptions.Add(gun.ReloadEnded().Subscribe(leads(State::Reloading, State::ReadyToAim)));
    shooter.subscriptions.Add(shooter.aimer->Aimed().Subscribe(leads(State::Aiming, State::ReadyToShoot)));
    shooter.subscriptions.Add(shooter.aimer->TargetLost().Subscribe([&shooter] { shooter.OnTargetLost(); }));
    shooter.StartWork();
    return made;
}

void Shooter::Dispose() {
    // Set first, so that TransitionTo ignores whatever the steps below may set off.
    isDisposed = true;
    stateWork.Dispose();
    subscriptions.Dispose();
    aimer->Dispose();
}

void Shooter::SetTarget(const PhysicalDamageable& target) {
    if (!isDisposed) aimer->CheckTarget(target);
}

void Shooter::ExecuteShootCommand() {
    if (state == State::ReadyToShoot) {
        // The poll of ReadyToShoot reads this at its next look, unless the shooter is resting.
        shootAllowed = true;
    } else {
        TransitionTo(State::Shooting);
    }
}

void Shooter::TransitionTo(State next) {
    if (isDisposed) return;
    state = next;
    // Set afresh on each transition, so one press of a manual shooter's button counts for one
    // burst, while an automatic shooter needs none.
    shootAllowed = type == ShooterType::Automatic;
    // With an attack gap of 0.5 and a hesitation of 0.25, the burst starts 0.75 seconds after the
    // state is entered. States without a gap still go through a timer, of 0 seconds.
    const float gap = next == State::Shooting    ? stats.attackGap + hesitation
                      : next == State::Reloading ? stats.reloadGap
                                                 : 0;
    After(gap, [this] { OnEntry(); });
}

void Shooter::After(float seconds, std::function<void()> action) {
    stateWork.Dispose();
    stateWork = Streams::Timer(seconds).Subscribe([this, action = std::move(action)](Unit) {
        const auto alive = shared_from_this();  // a shot or a reload may take the gun off the car
        if (gun) action();
    });
}

// The poll has no end of its own: it stops when the transition it leads to disposes of stateWork.
// A rest merely skips looks and keeps the state.
void Shooter::WaitUntil(std::function<bool()> condition, State next) {
    stateWork =
        Streams::Interval(stats.idleGap).Subscribe([this, condition = std::move(condition), next](std::int64_t) {
            if (!IsResting() && condition()) TransitionTo(next);
        });
}

// A time step of 0, as in a paused game, counts as rest too. Without a car there is no engine to
// wait for.
bool Shooter::IsResting() const {
    return !gun || !gun->IsActive() || Time::Delta() == 0 || (car && !car->GetEngine().IsRunning());
}

void Shooter::OnEntry() {
    switch (state) {
        case State::WaitForTarget:
            return WaitUntil([this] { return aimer->SeekTarget(); }, State::ReadyToAim);
        case State::ReadyToAim:
            return WaitUntil([] { return true; }, State::Aiming);
        case State::Aiming:
            // With a valid target, the way on to ReadyToShoot is the aimer's Aimed event.
            return aimer->IsValidTarget() ? aimer->CheckTarget() : TransitionTo(State::WaitForTarget);
        case State::ReadyToShoot:
            return WaitUntil([this] { return shootAllowed; }, State::Shooting);
        case State::Shooting:
            return Shoot();
        case State::Reloading:
            return Reload();
        case State::WaitForAmmo:
            return WaitUntil([this] { return gun->HasAmmoInClip() || gun->HasAmmoToReload(); },
                             gun->HasAmmoInClip() ? State::ReadyToAim : State::Reloading);
    }
}

void Shooter::Shoot() {
    // Brings the aim up to date before the burst. Finding no target doesn't hold back the shots.
    if (aimer->SeekTarget()) aimer->CheckTarget();
    if (!gun->HasAmmoInClip()) return TransitionTo(State::Reloading);

    // The set is the state's work before the first shot, which may already end the state or the shooter.
    const auto burst = std::make_shared<DisposableSet>();
    stateWork = Disposable([burst] { burst->Dispose(); });
    // Holds the shooter weakly and checks the handle of its own burst, so a burst that completes
    // after the state was left changes nothing.
    const auto onCompleted = [self = weak_from_this(), work = stateWork] {
        const auto shooter = self.lock();
        if (shooter && !work.IsDisposed()) shooter->OnBurstEnded();
    };
    burst->Add(GunControllerExtensions::ObservableBurstAttack(*gun, stats.burstLength, stats.burstInterval)
                   .Subscribe(Observer<Unit>{{}, {}, onCompleted}));
}

void Shooter::OnBurstEnded() {
    if (!gun || !gun->HasAmmoInClip()) return TransitionTo(State::Reloading);
    // The state stays Shooting during this pause, and a transition in the meantime cancels it.
    After(stats.burstInterval, [this] { TransitionTo(State::ReadyToAim); });
}

// Once a reload has started, nothing more happens here: the state stays Reloading until the gun
// raises ReloadEnded.
void Shooter::Reload() {
    const ReloadResult result = gun->Reload();
    if (result == ReloadResult::EmptyAmmo) {
        TransitionTo(State::WaitForAmmo);
    } else if (!HasFlag(result, ReloadResult::ReloadStarted)) {
        TransitionTo(State::ReadyToAim);
    }
}

void Shooter::OnTargetLost() {
    // The fire button is grey while the clip is empty, so no press could bring a hand-fired gun to its reload.
    const bool owesReload = type == ShooterType::Manual && gun && !gun->HasAmmoInClip() && !gun->IsReloading();
    if (!owesReload) return TransitionTo(State::WaitForTarget);
    // A reload or a wait for ammo is left alone, since entering the state again would drop its
    // pending timer or poll.
    if (state != State::Reloading && state != State::WaitForAmmo) TransitionTo(State::Reloading);
}

}  // namespace Vrumble::WeaponSystem
