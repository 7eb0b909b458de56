/*
 * Keeps a collider's shape and its place in the physics world up to date. A solid collider with a
 * body is handled through that body, while a trigger or a collider without a body is reported to
 * the world by itself. Changes only mark things as stale here; Settle has the world catch up
 * before a query.
 */
#include "engine/physics/Collider.h"

#include <btBulletCollisionCommon.h>

#include <algorithm>

#include "engine/physics/Body.h"
#include "engine/physics/solver/Convert.h"
#include "engine/physics/solver/PhysicsWorld.h"
#include "engine/scene/SceneObject.h"

namespace Engine {

DEFINE_TYPE(Collider, BASES(BodyPart) FIELDS(isTrigger) CALLS(SetTrigger))

Collider::Collider() = default;
Collider::~Collider() = default;

void Collider::OnEnable() {
    serial = PhysicsWorld::Get().NextSerial();
    // The layer decides whom the collider meets, so a new one takes the same path as a new shape.
    layerChange = Owner().LayerChanged().Subscribe([this](SceneObject&) { ShapeChanged(); });
    BodyPart::OnEnable();
}

void Collider::OnDisable() {
    layerChange.Dispose();
    // Its own solid goes while the collider is still on its body's list; the base call comes last
    // because it clears the body.
    StopFollowing();
    if (solid) PhysicsWorld::Get().Remove(solid);
    BodyPart::OnDisable();
}

// Drops the collider's own solid, then decides whether it must watch its transform. A solid part
// on the body's own object needn't; a trigger, a part on a child object or a part without a body
// does.
void Collider::OnBodyChanged() {
    if (solid) PhysicsWorld::Get().Remove(solid);
    // What sits on the body's own object can't move against it.
    if (body && !isTrigger && &body->Owner() == &Owner()) {
        StopFollowing();
    } else {
        Follow(GetTransform());
    }
    if (!body || isTrigger) PhysicsWorld::Get().Unsettle(*this);
}

void Collider::OnMoved() {
    PhysicsWorld::Get().NoteMoved(*this);
}

void Collider::SetTrigger(bool value) {
    if (isTrigger == value) return;
    isTrigger = value;
    if (!IsActive()) return;
    // Solid parts and triggers are treated differently by the body, so it hears of the switch
    // before the collider sorts itself anew.
    if (body) body->Changed();
    OnBodyChanged();
}

void Collider::ShapeChanged() {
    shape = nullptr;
    if (!IsActive()) return;
    if (body && !isTrigger) {
        body->Changed();
    } else {
        PhysicsWorld::Get().Unsettle(*this);
    }
}

Bounds Collider::GetBounds() const {
    // A free body may be on its way back from where a parent took it.
    if (IsActive()) PhysicsWorld::Get().Settle();
    const Transform& place = GetTransform();
    // A shape that is due to be remade is built just for this answer and not stored. As one that
    // may move, a mesh gives its hull here.
    const auto current = shape ? shape : MakeShape(place.WorldScale(), true);
    btVector3 min, max;
    current->getAabb(PlaceForSolver<btTransform>(place.ToWorld(ShapeCenter()), place.Rotation()), min, max);
    return Bounds::Between(FromSolver(min), FromSolver(max));
}

void Collider::Ignore(Collider& other, bool ignore) {
    if (Ignores(other) == ignore) return;
    const auto change = [ignore](Collider& from, Collider& to) {
        // Clears out handles of destroyed colliders along the way, and the other one's own entry,
        // so that adding it can't leave it in the list twice.
        std::erase_if(from.ignored, [&](const Handle<Collider>& each) { return !each || each.Get() == &to; });
        if (ignore) from.ignored.emplace_back(&to);
        from.ShapeChanged();
    };
    // Both lists change together, so that either collider gives the same answer to Ignores.
    change(*this, other);
    change(other, *this);
}

bool Collider::Ignores(const Collider& other) const {
    return std::ranges::any_of(ignored, [&](const Handle<Collider>& each) { return each.Id() == other.Id(); });
}

}  // namespace Engine
