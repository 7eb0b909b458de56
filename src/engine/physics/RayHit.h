#pragma once

#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Engine {

class Body;
class Collider;

/// Where a ray met the first collider in its way.
struct RayHit {
    Handle<Collider> collider;
    Handle<Body> body;  ///< the collider's, if it has one
    Vector3 point;
    Vector3 normal;
    float distance = 0;
};

}  // namespace Engine
