#pragma once

#include "combat/CarType.h"
#include "combat/triggers/TriggerAffector.h"

namespace Vrumble {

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
