#pragma once

#include "combat/weapons/aiming/IAimer.h"
#include "combat/weapons/targets/PhysicalDamageable.h"

namespace Vrumble::WeaponSystem {

/// For weapons that need no aiming: it is always on target.
class DummyAimer final : public IAimer {
public:
    bool IsValidTarget() const override { return true; }
    PhysicalDamageable ActiveTarget() const override { return {}; }
    bool SeekTarget() override { return true; }
    void CheckTarget() override { Aimed().Raise(); }
    void CheckTarget(const PhysicalDamageable&) override { Aimed().Raise(); }
};

}  // namespace Vrumble::WeaponSystem
