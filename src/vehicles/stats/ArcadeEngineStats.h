#pragma once

#include "vehicles/driving/CurvedValue.h"

namespace Vrumble {

/// How a car's engine pulls and turns. The curves go over the part of the maximum speed that the car has reached.
struct ArcadeEngineStats {
    DECLARE_RECORD(ArcadeEngineStats)

    float maxSpeed = 28;  ///< metres per second
    /// Newton metres at the wheels.
    CurvedValue torqueCurve{700, AnimationCurve({{0, 1, 0, 0}, {1, 0, -3.2f, -3.2f}})};
    /// The push that carries the car, in metres per second².
    CurvedValue boostCurve{12, AnimationCurve({{0, 1, 0, 0}, {0.2f, 1, 0, 0}, {1, 0, -0.1f, -1.25f}})};
    /// How fast the car turns on the spot, in degrees per frame.
    CurvedValue turnCurve{3, AnimationCurve::Linear(0, 0, 1, 1)};
    float sidewaysDrag = 9;  ///< carries a slide on: newtons for each metre per second of it
};

}  // namespace Vrumble
