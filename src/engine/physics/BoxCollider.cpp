#include "engine/physics/BoxCollider.h"

#include <btBulletCollisionCommon.h>

#include <cmath>

#include "engine/physics/solver/Convert.h"

namespace Engine {

DEFINE_TYPE(BoxCollider, BASES(Collider) FIELDS(center, size))

void BoxCollider::SetCenter(Vector3 value) {
    center = value;
    ShapeChanged();
}
void BoxCollider::SetSize(Vector3 value) {
    size = value;
    ShapeChanged();
}

std::shared_ptr<btCollisionShape> BoxCollider::MakeShape(Vector3 scale, bool) const {
    const btVector3 half = ToSolver(Scale(size, scale) / 2).absolute();
    // The margin is a part of the box; it may not be thicker than the box itself.
    auto box = std::make_shared<btBoxShape>(half);
    box->setSafeMargin(half);
    return box;
}

}  // namespace Engine
