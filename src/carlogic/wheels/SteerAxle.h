#pragma once

#include "carlogic/wheels/Axle.h"

namespace Vrumble {

/// The front axle. Its right wheel turns further than its left one.
class SteerAxle final : public Axle {
    DECLARE_TYPE(SteerAxle)
public:
    static constexpr float angleDeviance = 4;  ///< degrees

    /// Takes -1 to 1.
    void Steer(float steerCoeff) const;

    float maxSteerAngle = 28;  ///< degrees
};

}  // namespace Vrumble
