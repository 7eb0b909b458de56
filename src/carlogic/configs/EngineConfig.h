#pragma once

#include "carlogic/engines/IEngine.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// What can be set on any engine of an older car.
struct EngineConfig {
    REFLECT_RECORD(EngineConfig, FIELDS(maxSpeed, maxTorque))

    float maxSpeed = 28;    ///< m/s
    float maxTorque = 700;  ///< N·m

    static EngineConfig Capture(const IEngine& engine) { return {engine.MaxSpeed(), engine.MaxTorque()}; }
    void Apply(IEngine& engine) const {
        engine.SetMaxSpeed(maxSpeed);
        engine.SetMaxTorque(maxTorque);
    }
};

}  // namespace Vrumble
