#pragma once

#include <cstdint>

#include "combat/hazards/Gun.h"

namespace Vrumble::Interactions {

/// A turret: aims its gun at a target, fires, reloads and aims again. Designer data calls it "GunTurret", since mounted
/// weapons have a `Shooter`, too.
class Shooter final : public ActivableEffectHost {
    DECLARE_TYPE(Shooter)
public:
    enum class ShooterState { Aiming, Reloading, WaitForTarget };
    /// What it does when it has aimed and the target is too far away.
    enum class OverrangeActionType { KeepShootin, WaitForRange };

    Event<ShooterState>& OnStateChanged() { return stateChanged; }

    /// Starts over on that target. Each deactivation forgets it.
    void InitTarget(Handle<Transform> value);
    Transform* Target() const { return target; }
    /// Does nothing without a target or a gun.
    void Activate() override;
    using ActivableEffectHost::Activate;
    /// Aims and fires once, if the shooter is idle and in the picture.
    void TryActivate();

    void IncreaseAmmo(int amount = 1) { currentAmmo += amount; }
    /// Fires one burst of the gun, unless the ammunition is used up.
    void Fire();

protected:
    void OnStart() override;
    void OnActivate() override { TransitionTo(ShooterState::Aiming); }
    void OnDeactivate() override;

private:
    void TransitionTo(ShooterState state);
    void Aim();
    void OnAimed();
    void FireAndReload();

    Handle<Gun> gun;
    OverrangeActionType actionOnOverrange = OverrangeActionType::KeepShootin;
    std::int32_t maxAmmo = 0;  ///< 0 never runs out
    std::int32_t currentAmmo = 0;
    float aimTime = 0.5f;            ///< seconds from being on target to the shot, in which the gun stands still
    float fireTime = 1;              ///< seconds; the gun stays activated for this and the reload
    float firetimeDeviation = 0.2f;  ///< seconds, either way
    float reloadTime = 2;            ///< seconds
    Handle<Transform> target;

    Event<ShooterState> stateChanged;
    DisposableSet stateSubscriptions;
};
ENUM_NAMES(Shooter::OverrangeActionType, KeepShootin, WaitForRange)

using GunTurret = Shooter;

}  // namespace Vrumble::Interactions
