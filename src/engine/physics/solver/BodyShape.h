#pragma once

#include <memory>
#include <vector>

#include "engine/math/Quaternion.h"

class btCollisionShape;

namespace Engine {

class Body;
class Collider;

/// Engine-internal: what a body's colliders make together.
class BodyShape {
public:
    /// Reads where the colliders are now; they keep their shapes where those still fit.
    BodyShape(const Body& body, const std::vector<Collider*>& colliders);

    std::shared_ptr<btCollisionShape> shape;
    Vector3 center;   ///< of mass, from the body's place along its axes
    Vector3 inertia;  ///< about that centre, along the same axes

    /// Where the collider's shape is on its body now.
    static void Locate(const Collider& collider, const Body& body, Vector3& place, Quaternion& turn);
    /// Makes the collider's shape anew when it no longer fits.
    static void Refresh(Collider& collider, bool mayMove);
};

}  // namespace Engine
