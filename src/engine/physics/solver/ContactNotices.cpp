/*
 * Finds out after each step which pairs have met, stayed or parted, and tells the components of
 * both sides. Collect() marks the pairs that the solver's contact points touch with the number of
 * the step, then Update() judges each known pair by that mark and Announce() writes notices and
 * receivers into two lists. Tell() walks those lists later and calls the receivers. Pairs live on
 * from step to step, while notices and receivers last until the next Collect().
 */
#include "engine/physics/solver/ContactNotices.h"

#include <btBulletCollisionCommon.h>

#include <algorithm>
#include <limits>

#include "engine/base/FirstUse.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/solver/Convert.h"
#include "engine/physics/solver/PhysicsSolid.h"
#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"

namespace Engine {
namespace {

PhysicsSolid& SolidOf(const btCollisionObject& object) {
    return *static_cast<PhysicsSolid*>(object.getUserPointer());
}

/// The solver numbers the parts of a body; elsewhere the number may be that of a triangle. The contacts that it
/// predicts for a fast body name no part.
Collider& PartOf(const PhysicsSolid& solid, int number) {
    // A number out of range, such as -1 or triangle 57 of a lone mesh, falls back to the first
    // collider, so the solid must have at least one.
    return *solid.colliders[number >= 0 && number < std::ssize(solid.colliders) ? number : 0];
}

/// The component as an interface. Asks only the first component of each class.
template <class Receiver>
Receiver* As(Component& component) {
    // There is one table for each Receiver type. A class that lacks the interface costs one cast
    // in all; for the others the cast is repeated, because it also yields the pointer for this
    // component.
    static FirstUse<std::unordered_map<const TypeInfo*, bool>> implementing;
    const auto [place, isNew] = implementing->try_emplace(&component.GetType());
    if (isNew) place->second = dynamic_cast<Receiver*>(&component) != nullptr;
    return place->second ? dynamic_cast<Receiver*>(&component) : nullptr;
}

bool IsMoving(const PhysicsSolid& solid) {
    // A solid that has left counts as moving, so that its pairs end in the next Collect(), while
    // the solid is still there to be read.
    return solid.hasLeft || solid.object->isActive();
}

}  // namespace

void ContactNotices::Collect(btDispatcher& dispatcher) {
    notices.clear();
    receivers.clear();
    ++step;
    for (int i = 0; i < dispatcher.getNumManifolds(); ++i) {
        const btPersistentManifold& points = *dispatcher.getManifoldByIndexInternal(i);
        if (points.getNumContacts() == 0) continue;
        PhysicsSolid &a = SolidOf(*points.getBody0()), &b = SolidOf(*points.getBody1());
        if (a.isTrigger || b.isTrigger) {
            AddTrigger(points, a, b);
        } else {
            AddCollision(points, a, b);
        }
    }
    for (std::size_t i = 0; i < pairs.size();) {
        if (!Update(pairs[i])) {
            ++i;
            continue;
        }
        // The last pair fills the gap, so its entry in the table has to follow. The index stays
        // where it is, since the pair moved there hasn't been judged: if the first of A, B, C is
        // over, C is looked at next.
        places.erase(pairs[i].key);
        if (i + 1 < pairs.size()) {
            pairs[i] = std::move(pairs.back());
            places[pairs[i].key] = static_cast<std::uint32_t>(i);
        }
        pairs.pop_back();
    }
}

ContactNotices::Pair& ContactNotices::Touch(std::uint32_t serialA, std::uint32_t serialB, PhysicsSolid& a,
                                            PhysicsSolid& b, bool& isSwapped) {
    // The lower serial goes into the upper half of the key, so a pair is found again in whichever
    // order the solver names it. Serials 7 and 3 give 3 << 32 | 7, with isSwapped set.
    isSwapped = serialA > serialB;
    const std::uint64_t key =
        isSwapped ? std::uint64_t(serialB) << 32 | serialA : std::uint64_t(serialA) << 32 | serialB;
    const auto [place, isNew] = places.try_emplace(key, static_cast<std::uint32_t>(pairs.size()));
    if (isNew) pairs.emplace_back().key = key;
    Pair& pair = pairs[place->second];
    // The pointers are written at each touch, because a collider's solid can have been made anew
    // under the same serial.
    pair.solids[0] = isSwapped ? &b : &a;
    pair.solids[1] = isSwapped ? &a : &b;
    return pair;
}

void ContactNotices::AddCollision(const btPersistentManifold& points, PhysicsSolid& a, PhysicsSolid& b) {
    bool isSwapped;
    Pair& pair = Touch(a.serial, b.serial, a, b, isSwapped);
    // Two solids can have several manifolds in one step. The first one empties the list of
    // contacts and the others add to it.
    const bool isFirst = pair.seen != step;
    pair.seen = step;
    // Once the meeting is told, only the mark of the step matters; the contacts stay as they were.
    if (pair.isTold) return;
    if (isFirst) {
        pair.contacts.clear();
        pair.distance = std::numeric_limits<float>::max();
    }
    // The solver's normal points from its second object to its first. The sign turns normals and
    // impulses so that they are those acting on solids[0].
    const float side = isSwapped ? -1 : 1;
    for (int i = 0; i < points.getNumContacts(); ++i) {
        const btManifoldPoint& point = points.getContactPoint(i);
        const btVector3 impulse = point.m_normalWorldOnB * point.m_appliedImpulse +
                                  point.m_lateralFrictionDir1 * point.m_appliedImpulseLateral1 +
                                  point.m_lateralFrictionDir2 * point.m_appliedImpulseLateral2;
        // The impulse isn't cleared with the contacts: it adds up over the steps until the pair is
        // told.
        pair.impulse += FromSolver(impulse) * side;
        pair.distance = std::min(pair.distance, point.getDistance());
        Collider &partA = PartOf(a, point.m_index0), &partB = PartOf(b, point.m_index1);
        Contact& contact = pair.contacts.emplace_back();
        contact.own = isSwapped ? &partB : &partA;
        contact.other = isSwapped ? &partA : &partB;
        contact.point = FromSolver(point.getPositionWorldOnB());
        contact.normal = FromSolver(point.m_normalWorldOnB) * side;
    }
    // Collect() passes no manifold without points, so there is a first contact.
    pair.colliders[0] = pair.contacts[0].own;
    pair.colliders[1] = pair.contacts[0].other;
    pair.bodies[0] = pair.solids[0]->body;
    pair.bodies[1] = pair.solids[1]->body;
}

void ContactNotices::AddTrigger(const btPersistentManifold& points, PhysicsSolid& a, PhysicsSolid& b) {
    for (int i = 0; i < points.getNumContacts(); ++i) {
        const btManifoldPoint& point = points.getContactPoint(i);
        // The solver reports what is merely near, too.
        if (point.getDistance() > 0) continue;
        Collider &partA = PartOf(a, point.m_index0), &partB = PartOf(b, point.m_index1);
        bool isSwapped;
        // Triggers pair by collider, not by solid: a body with two colliders in a trigger makes
        // two pairs. In the lines below isSwapped serves as an index, 0 for the side with the
        // lower serial.
        Pair& pair = Touch(partA.serial, partB.serial, a, b, isSwapped);
        pair.seen = step;
        pair.isTrigger = true;
        pair.colliders[isSwapped] = &partA;
        pair.colliders[!isSwapped] = &partB;
        pair.bodies[isSwapped] = a.body;
        pair.bodies[!isSwapped] = b.body;
    }
}

bool ContactNotices::Update(Pair& pair) {
    const bool isTouching = pair.seen == step;
    if (pair.isTrigger) {
        if (isTouching) {
            // A pair that was told gets TriggerStay only while one of the two is moving; asleep
            // together they stay silent, but the pair lives on.
            if (!pair.isTold || IsMoving(*pair.solids[0]) || IsMoving(*pair.solids[1]))
                Announce(pair, pair.isTold ? Kind::TriggerStay : Kind::TriggerEnter);
            pair.isTold = true;
            return false;
        }
    } else if (isTouching) {
        if (pair.isTold) return false;
        // The solver slows down what is about to hit in the step before; the rest of the impulse comes with the next.
        if (pair.distance > 0 && !pair.isHeld) {
            pair.isHeld = true;
            return false;
        }
        Announce(pair, Kind::CollisionEnter);
        pair.isTold = true;
        return false;
    }
    // Between things at rest the solver keeps no contacts, but they go on touching.
    if (!IsMoving(*pair.solids[0]) && !IsMoving(*pair.solids[1])) return false;
    if (!pair.isTrigger && !pair.isTold) {
        // The two came near and parted without a push, so nobody hears of it. If there was an
        // impulse, the pair is told to have met and parted in the same step.
        if (pair.impulse == Vector3()) return true;
        Announce(pair, Kind::CollisionEnter);
    }
    Announce(pair, pair.isTrigger ? Kind::TriggerExit : Kind::CollisionExit);
    return true;
}

void ContactNotices::Announce(const Pair& pair, Kind kind) {
    AnnounceTo(pair, 0, kind);
    AnnounceTo(pair, 1, kind);
}

void ContactNotices::AnnounceTo(const Pair& pair, int side, Kind kind) {
    const bool isCollision = kind == Kind::CollisionEnter || kind == Kind::CollisionExit;
    // The receivers of this notice are the stretch of the common list from here to its end after
    // asking.
    const std::size_t first = receivers.size();
    std::vector<SceneObject*> asked;
    const auto ask = [&](const Component* part) {
        // Each object is asked once, even if it holds the body and several of the colliders that
        // touch.
        if (!part || std::ranges::find(asked, &part->Owner()) != asked.end()) return;
        asked.push_back(&part->Owner());
        for (Component* component : part->Owner().Components()) {
            Receiver receiver{component};
            if (isCollision) {
                receiver.collisions = As<ICollisionReceiver>(*component);
            } else {
                receiver.triggers = As<ITriggerReceiver>(*component);
            }
            if (receiver.collisions || receiver.triggers) receivers.push_back(receiver);
        }
    };
    ask(pair.bodies[side].Get());
    if (isCollision) {
        for (const Contact& contact : pair.contacts) ask((side == 0 ? contact.own : contact.other).Get());
    } else {
        ask(pair.colliders[side].Get());
    }
    // Without receivers there is no notice, which also saves copying the contacts.
    if (receivers.size() == first) return;

    Notice& notice = notices.emplace_back();
    notice.kind = kind;
    notice.firstReceiver = first;
    notice.endOfReceivers = receivers.size();
    if (!isCollision) {
        notice.entered = pair.colliders[!side];
        return;
    }
    Collision& collision = notice.collision;
    collision.body = pair.bodies[!side];
    collision.collider = pair.colliders[!side];
    if (const Body* body = collision.body) {
        collision.object = &body->Owner();
    } else if (const Collider* collider = collision.collider) {
        collision.object = &collider->Owner();
    }
    if (kind == Kind::CollisionExit) return;
    // What was gathered is seen from solids[0]. For side 1 the impulse and normals are negated,
    // and own and other change places.
    collision.impulse = side == 0 ? pair.impulse : -pair.impulse;
    collision.contacts = pair.contacts;
    if (side == 0) return;
    for (Contact& contact : collision.contacts) {
        std::swap(contact.own, contact.other);
        contact.normal = -contact.normal;
    }
}

void ContactNotices::Tell() {
    for (const Notice& notice : notices) {
        for (std::size_t i = notice.firstReceiver; i < notice.endOfReceivers; ++i) {
            const Receiver& receiver = receivers[i];
            const Component* component = receiver.component;
            // The handle is empty if an earlier receiver has ended this component, and its object
            // may have been switched off meanwhile.
            if (!component || !component->Owner().IsActive()) continue;
            Guarded([&] {
                switch (notice.kind) {
                    case Kind::CollisionEnter:
                        // An earlier receiver may have ended what was hit.
                        if (notice.collision.object) receiver.collisions->OnCollisionEnter(notice.collision);
                        break;
                    case Kind::CollisionExit:
                        receiver.collisions->OnCollisionExit(notice.collision);
                        break;
                    case Kind::TriggerEnter:
                        // The collider that entered may be gone by now, and then there is nothing
                        // to pass. TriggerExit hands on the handle itself, so it is told even
                        // then.
                        if (Collider* other = notice.entered) receiver.triggers->OnTriggerEnter(*other);
                        break;
                    case Kind::TriggerStay:
                        if (Collider* other = notice.entered) receiver.triggers->OnTriggerStay(*other);
                        break;
                    case Kind::TriggerExit:
                        receiver.triggers->OnTriggerExit(notice.entered);
                        break;
                }
            });
        }
    }
}

}  // namespace Engine
