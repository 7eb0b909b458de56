#pragma once

#include "combat/weapons/projectiles/Projectile.h"
#include "engine/math/Vector3.h"

namespace Vrumble::WeaponSystem {

struct HitResult;

/// A bomb that lies where it is put. It reports every touch; its launcher decides which one sets it off.
class PlacedBomb final : public Projectile {
    DECLARE_TYPE(PlacedBomb)
public:
    /// Seconds after which one goes that nobody has set off.
    static constexpr float TIME_TO_AUTODESTROY = 120;

    /// Only the first call counts.
    void Launch(Vector3 targetPoint) override;
    /// Reports a hit at its own place, without colliders, and ends.
    void BlowUpNow() override;

private:
    void OnHit(const HitResult& result) override;

    bool launched = false;
};

}  // namespace Vrumble::WeaponSystem
