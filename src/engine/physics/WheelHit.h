#pragma once

#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Engine {

class Collider;

/// Where and how a wheel stands on the ground.
struct WheelHit {
    Handle<Collider> collider;
    Vector3 point;
    Vector3 normal;
    float load = 0;          ///< newtons
    float forwardSlip = 0;   ///< the tyre's speed over the ground, as a part of the wheel's; above 0 when it spins
    float sidewaysSlip = 0;  ///< the angle between where the wheel points and where it goes, in radians
};

}  // namespace Engine
