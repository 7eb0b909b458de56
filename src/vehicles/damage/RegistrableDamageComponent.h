#pragma once

#include "engine/scene/Component.h"
#include "vehicles/damage/FixedDamage.h"
#include "vehicles/damage/IDamageAffector.h"

namespace Vrumble {

/// The player who runs into its object takes this damage, however hard the hit is.
class RegistrableDamageComponent final : public Component, public IDamageAffector {
    DECLARE_TYPE(RegistrableDamageComponent)
public:
    const FixedDamage& DamageConfig() const { return fixedCollisionDamage; }
    void Affect(Damage& damage) const override { fixedCollisionDamage.Affect(damage); }
    void SetDamageConfig(const FixedDamage& value) { fixedCollisionDamage = value; }

private:
    FixedDamage fixedCollisionDamage;
};

}  // namespace Vrumble
