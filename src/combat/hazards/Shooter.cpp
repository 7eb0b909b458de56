/*
 * Runs a turret through aiming, firing and reloading. Activation enters Aiming; once the gun
 * reports that it is on target, a timer leads to OnAimed, which checks the range, fires and starts
 * the reload. `stateSubscriptions` holds what the current state waits for, and each transition
 * clears it, so the callbacks of one state don't reach into the next. A target lost on the way
 * leads to WaitForTarget, which looks for a new one every frame.
 */
#include "combat/hazards/Shooter.h"

#include <algorithm>

#include "combat/DesignerMistake.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/events/Streams.h"
#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "engine/time/Frame.h"

namespace Vrumble::Interactions {

DEFINE_TYPE(GunTurret, BASES(ActivableEffectHost) FIELDS(gun, actionOnOverrange, maxAmmo, currentAmmo, aimTime,
                                                         fireTime, firetimeDeviation, reloadTime, target)
                           CALLS(InitTarget, TryActivate, IncreaseAmmo, Fire))

void Shooter::OnStart() {
    if (!gun) ReportDesignerMistake(*this, "the turret has no gun");
}

void Shooter::InitTarget(Handle<Transform> value) {
    // Has to come first, because OnDeactivate clears the target and would wipe out the new one.
    Deactivate();
    target = value;
    Activate();
}

void Shooter::Activate() {
    if (target && gun) ActivableEffectHost::Activate();
}

void Shooter::TryActivate() {
    // With 0.5 and 2 that is 2.5 s. Aiming takes at least 0.5 s and the reload 2 more, so a second
    // shot doesn't fit in.
    if (target && gun && PhysicsExtensions::IsInCameraViewport(GetTransform(), 1)) Activate(aimTime + reloadTime);
}

void Shooter::OnDeactivate() {
    stateSubscriptions.Clear();
    if (gun) gun->Deactivate();
    target = nullptr;
}

void Shooter::TransitionTo(ShooterState state) {
    stateSubscriptions.Clear();
    switch (state) {
        case ShooterState::Aiming:
            Aim();
            break;
        case ShooterState::Reloading:
            stateSubscriptions.Add(
                Streams::Timer(reloadTime).Subscribe([this](Unit) { TransitionTo(ShooterState::Aiming); }));
            break;
        case ShooterState::WaitForTarget:
            stateSubscriptions.Add(Streams::EveryFrame().Subscribe([this](Unit) {
                if (target) TransitionTo(ShooterState::Aiming);
            }));
            break;
    }
    stateChanged.Raise(state);
}

void Shooter::Aim() {
    // After the solver, when the target is where the shot will find it.
    stateSubscriptions.Add(Frame::At(Phase::Simulation).Subscribe([this] {
        if (!target) return TransitionTo(ShooterState::WaitForTarget);
        gun->AimStep(target->Position());
    }));
    stateSubscriptions.Add(gun->OnTargetAtGunpoint.Add([this] {
        // Stops the turning, and drops this listener as well, so that the timer is started only
        // once.
        stateSubscriptions.Clear();
        stateSubscriptions.Add(Streams::Timer(aimTime).Subscribe([this](Unit) { OnAimed(); }));
    }));
}

void Shooter::OnAimed() {
    constexpr int FramesBetweenLooks = 3;
    // The target may have vanished while the timer ran.
    if (!target) return TransitionTo(ShooterState::WaitForTarget);
    if (actionOnOverrange == OverrangeActionType::KeepShootin || gun->IsInRange(target->Position()))
        return FireAndReload();
    // The gun doesn't turn during this wait; only the distance is looked at again.
    stateSubscriptions.Add(Streams::EveryNthFrame(FramesBetweenLooks).Subscribe([this](std::int64_t) {
        if (!target) return TransitionTo(ShooterState::WaitForTarget);
        if (gun->IsInRange(target->Position())) FireAndReload();
    }));
}

void Shooter::FireAndReload() {
    Fire();
    // If the turret was deactivated during the shot, a reload timer would set it aiming again.
    if (IsActivated()) TransitionTo(ShooterState::Reloading);
}

void Shooter::Fire() {
    // A `maxAmmo` of 0 lets it fire whatever the count says.
    if (!gun || (maxAmmo != 0 && currentAmmo <= 0)) return;
    // With the defaults, 0.8 to 1.2 s of fire and 2 s of reload make 2.8 to 3.2 s.
    gun->Activate(Random::Shared().Real(fireTime - firetimeDeviation, fireTime + firetimeDeviation) + reloadTime);
    // Held at 0, since a turret without a limit comes here with nothing left to count.
    currentAmmo = std::max(0, currentAmmo - 1);
}

}  // namespace Vrumble::Interactions
