/*
 * Gathers the colliders of its object once, at creation, and tells by them whether a contact
 * belongs to this part.
 */
#include "world/interaction/eventors/DamagableCollider.h"

#include <algorithm>

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(DamagableCollider, BASES(Component) FIELDS(damageCoefficient))

bool DamagableCollider::IsEntrantOfContact(const Contact& contact) const {
    // The null check comes first, since a missing collider could otherwise match the handle of one
    // that is gone.
    return contact.own && std::ranges::find(colls, contact.own) != colls.end();
}

void DamagableCollider::OnCreate() {
    for (Collider* collider : Owner().GetAll<Collider>()) colls.push_back(collider);
}

}  // namespace Vrumble
