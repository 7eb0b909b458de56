/*
 * Builds one of the solver's three capsule shapes, depending on the axis, from the scaled radius
 * and height. The setters store their value and drop the old shape through ShapeChanged.
 */
#include "engine/physics/CapsuleCollider.h"

#include <btBulletCollisionCommon.h>

#include <algorithm>
#include <cmath>

namespace Engine {

DEFINE_TYPE(CapsuleCollider, BASES(Collider) FIELDS(center, radius, height, direction))

void CapsuleCollider::SetCenter(Vector3 value) {
    center = value;
    ShapeChanged();
}
void CapsuleCollider::SetRadius(float value) {
    radius = value;
    ShapeChanged();
}
void CapsuleCollider::SetHeight(float value) {
    height = value;
    ShapeChanged();
}
void CapsuleCollider::SetDirection(Axis value) {
    direction = value;
    ShapeChanged();
}

std::shared_ptr<btCollisionShape> CapsuleCollider::MakeShape(Vector3 scale, bool) const {
    const float x = std::abs(scale.x), y = std::abs(scale.y), z = std::abs(scale.z);
    // The solver wants the straight middle without the round ends, so two radii come off the
    // height. Radius 0.5 and height 2 at scale 1 leave 2 - 1 = 1; height 0.5 would give -0.5,
    // which becomes 0, a sphere. The larger cross scale sets the radius because the section has to
    // stay round.
    const auto middle = [&](float along, float across, float other) {
        const float scaledRadius = std::abs(radius) * std::max(across, other);
        return std::pair(scaledRadius, std::max(0.f, std::abs(height) * along - 2 * scaledRadius));
    };
    switch (direction) {
        case Axis::X: {
            const auto [thick, length] = middle(x, y, z);
            return std::make_shared<btCapsuleShapeX>(thick, length);
        }
        case Axis::Z: {
            const auto [thick, length] = middle(z, x, y);
            return std::make_shared<btCapsuleShapeZ>(thick, length);
        }
        default: {
            const auto [thick, length] = middle(y, x, z);
            return std::make_shared<btCapsuleShape>(thick, length);
        }
    }
}

}  // namespace Engine
