#pragma once

#include "combat/triggers/TriggerAffector.h"

namespace Vrumble {

/// Whom a zone hurts, by the tag of the car's body.
enum class CarType { Player, AI, Everyone };
ENUM_NAMES(CarType, Player, AI, Everyone)

/// Hurts the cars that drive into it: spikes.
class TriggerDamager final : public TriggerAffector<> {
    DECLARE_TYPE(TriggerDamager)
public:
    using TriggerAffector::Affect;
    void Affect(Collider& collider) override;

private:
    CarType allowDamageTo = CarType::Everyone;
    float damage = 30;
    float armorIgnore = 0;
};

}  // namespace Vrumble
