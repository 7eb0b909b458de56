#pragma once

#include "combat/hazards/Gun.h"
#include "vehicles/damage/Damage.h"
#include "vehicles/driving/CurvedValue.h"

namespace Vrumble {

class ActiveStateEffect;

/// Fires a stream of bullets that hit at once. They hurt by how far they have flown.
class MachineGun final : public Gun {
    DECLARE_TYPE(MachineGun)
public:
    bool Ready() const override { return !IsActivated(); }

    void Fire();

    Damage CalcDamage(Vector3 target) const { return CalcDamage(DistanceFrom(target)); }
    Damage CalcDamage(float distance) const;
    /// 0 beyond its range.
    float GetDamageAmount(float distance) const { return distance > range ? 0 : damage.Evaluate(distance / range); }

protected:
    void OnCreate() override;
    void OnDestroy() override;
    void OnActivate() override;
    void OnDeactivate() override;

private:
    CurvedValue damage{50, {}};  ///< from the muzzle to the end of its range
    float armorIgnore = 0;
    float shotPerSecond = 10;
    Handle<ActiveStateEffect> muzzleEffect;
    Handle<ActiveStateEffect> shotEffect;  ///< is put where a bullet hits
};

}  // namespace Vrumble
