/*
 * Joins the colliders of a body into one solver shape and works out the centre of mass and the
 * inertia that go with it. The constructor first refreshes and locates each collider, then finds
 * the centre, and only then the inertia and the children's places, which are both measured from
 * that centre. The colliders keep their shape and place, so that later calls can tell what has
 * changed.
 */
#include "engine/physics/solver/BodyShape.h"

#include <btBulletCollisionCommon.h>

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/solver/Convert.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
namespace {

/// The volume of the box around a shape, which tells well enough how heavy it is beside others.
float Volume(const btCollisionShape& shape) {
    btVector3 min, max;
    shape.getAabb(btTransform::getIdentity(), min, max);
    const btVector3 size = max - min;
    // The floor gives even a flat box a share, so that dividing by the sum of the volumes stays
    // possible.
    return std::max(size.x() * size.y() * size.z(), 1e-9f);
}

/// The part's share about the body's axes through a centre that is `offset` away.
Vector3 InertiaOf(const btCollisionShape& shape, float mass, Quaternion turn, Vector3 offset) {
    btVector3 own(0, 0, 0);
    shape.calculateLocalInertia(mass, own);
    const btMatrix3x3 axes(ToSolver(turn));
    // Each line weighs the shape's own values by the squares of one matrix row. A quarter turn
    // about z makes (2, 1, 3) out of (1, 2, 3). Only the diagonal is kept.
    const btVector3 turned(axes[0].dot(axes[0] * own), axes[1].dot(axes[1] * own), axes[2].dot(axes[2] * own));
    const Vector3 square = Scale(offset, offset);
    // Mass away from the centre adds its squared distance from each axis: 2 kg at (3, 0, 0) adds
    // (0, 18, 18).
    return FromSolver(turned) + mass * Vector3(square.y + square.z, square.z + square.x, square.x + square.y);
}

}  // namespace

BodyShape::BodyShape(const Body& body, const std::vector<Collider*>& colliders) {
    float volume = 0;
    Vector3 weighted;
    for (Collider* each : colliders) {
        // Volume() below reads the shape, so it has to be made first.
        Refresh(*each, true);
        Locate(*each, body, each->placeOnBody, each->turnOnBody);
        const float share = Volume(*each->shape);
        volume += share;
        weighted += each->placeOnBody * share;
    }
    if (body.centerOfMass) {
        center = Scale(body.GetTransform().WorldScale(), *body.centerOfMass);
    } else if (volume > 0) {
        center = weighted / volume;
    }

    for (const Collider* each : colliders)
        inertia += InertiaOf(*each->shape, body.mass * Volume(*each->shape) / volume, each->turnOnBody,
                             each->placeOnBody - center);
    if (colliders.empty()) {
        shape = std::make_shared<btEmptyShape>();
        inertia = Vector3::One() * (body.mass * 0.1f);
        return;
    }

    const Collider& first = *colliders[0];
    // A single collider that sits unturned on the centre needs no compound around it.
    if (colliders.size() == 1 && first.placeOnBody == center && first.turnOnBody == Quaternion()) {
        shape = first.shape;
        return;
    }
    // The compound holds bare pointers to its children, so somebody else has to keep them alive;
    // PhysicsWorld::Build() does it in the solid's list of shapes.
    auto compound = std::make_shared<btCompoundShape>(true, static_cast<int>(colliders.size()));
    for (const Collider* each : colliders)
        compound->addChildShape(PlaceForSolver<btTransform>(each->placeOnBody - center, each->turnOnBody),
                                each->shape.get());
    shape = compound;
}

void BodyShape::Locate(const Collider& collider, const Body& body, Vector3& place, Quaternion& turn) {
    place = collider.ShapeCenter();
    turn = {};
    // The local places don't lose digits far from the world's middle, and stay the same while the body moves.
    for (const Transform* each = &collider.GetTransform(); each && each != &body.GetTransform();
         each = each->Parent()) {
        place = each->LocalRotation() * Scale(each->LocalScale(), place) + each->LocalPosition();
        turn = each->LocalRotation() * turn;
    }
    // The loop stops below the body, so the body's own scale is still to be applied. Its rotation
    // is left out, as the result is along the body's axes.
    place = Scale(body.GetTransform().WorldScale(), place);
}

void BodyShape::Refresh(Collider& collider, bool mayMove) {
    const Vector3 scale = collider.GetTransform().WorldScale();
    if (collider.shape && collider.shapeScale == scale && collider.shapeMayMove == mayMove) return;
    collider.shape = collider.MakeShape(scale, mayMove);
    collider.shape->setUserPointer(&collider);
    collider.shapeScale = scale;
    collider.shapeMayMove = mayMove;
}

}  // namespace Engine
