/*
 * Turns a radius and scale into a round solver shape, and calls ShapeChanged() after each new
 * centre or radius.
 */
#include "engine/physics/SphereCollider.h"

#include <btBulletCollisionCommon.h>

#include <algorithm>
#include <cmath>

namespace Engine {

DEFINE_TYPE(SphereCollider, BASES(Collider) FIELDS(center, radius))

void SphereCollider::SetCenter(Vector3 value) {
    center = value;
    ShapeChanged();
}
void SphereCollider::SetRadius(float value) {
    radius = value;
    ShapeChanged();
}

std::shared_ptr<btCollisionShape> SphereCollider::MakeShape(Vector3 scale, bool) const {
    // A ball can't be stretched, so the largest scale counts, without its sign: radius 0.5 at
    // scale (1, -3, 2) gives 1.5.
    return std::make_shared<btSphereShape>(std::abs(radius) *
                                           std::max({std::abs(scale.x), std::abs(scale.y), std::abs(scale.z)}));
}

}  // namespace Engine
