#pragma once

#include "engine/scene/Component.h"
#include "vehicles/damage/FixedDamage.h"

namespace Vrumble {

/// The player who runs into its object takes this damage, however hard the hit is.
class RegistrableDamageComponent final : public Component {
    DECLARE_TYPE(RegistrableDamageComponent)
public:
    const FixedDamage& DamageConfig() const { return fixedCollisionDamage; }
    void SetDamageConfig(const FixedDamage& value) { fixedCollisionDamage = value; }

private:
    FixedDamage fixedCollisionDamage;
};

}  // namespace Vrumble
