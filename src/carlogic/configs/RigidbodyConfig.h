#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

class CarBehaviour;

/// The weight of an older car.
struct RigidbodyConfig {
    DECLARE_RECORD(RigidbodyConfig)
    float mass = 950;            ///< kg
    float drag = 0;              ///< 1/s
    float angularDrag = 0.05f;   ///< 1/s
    Vector3 centerOfMassOffset;  ///< m from where the template has it

    static RigidbodyConfig Capture(const CarBehaviour& car);
    void Apply(CarBehaviour& car) const;
};

}  // namespace Vrumble
