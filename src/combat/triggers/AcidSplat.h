#pragma once

#include "combat/triggers/CarTriggerAffector.h"
#include "core/values/FloatSpan.h"

namespace Vrumble {

/// Eats through the armour of the cars that it gets.
class AcidSplat final : public CarTriggerAffector {
    DECLARE_TYPE(AcidSplat)
public:
    static constexpr const char* ACID = "Acid";

    using CarTriggerAffector::Affect;
    void Affect(VehicleController& car) override;

private:
    FloatSpan damageAmount = FloatSpan::FromMinAndMax(20, 60);
    float armorIgnore = 5;
};

}  // namespace Vrumble
