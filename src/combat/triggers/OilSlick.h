#pragma once

#include "combat/triggers/CarTriggerAffector.h"

namespace Vrumble {

/// Sends the cars that it gets into a spin.
class OilSlick final : public CarTriggerAffector {
    DECLARE_TYPE(OilSlick)
public:
    using CarTriggerAffector::Affect;
    void Affect(VehicleController& car) override;

private:
    float skidTime = 1.1f;  ///< seconds without grip
    float spin = 300;       ///< degrees a second, at full speed
};

}  // namespace Vrumble
