/*
 * Keeps one entry for each collider inside, together with its body. When two colliders of a car
 * enter, the answers are true and false; when they leave, null and then the body.
 */
#include "combat/triggers/ZoneVisitors.h"

#include <algorithm>

#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"

namespace Vrumble {

bool ZoneVisitors::Enter(Collider& collider) {
    Body* body = collider.GetBody();
    if (!body || collider.IsTrigger()) return false;
    // Asked before the new entry is added, which would otherwise find itself.
    const bool isNew = !Holds(body);
    inside.push_back({collider.Id(), body});
    return isNew;
}

Body* ZoneVisitors::Exit(Handle<Collider> collider) {
    const auto found = std::ranges::find(inside, collider.Id(), &Visitor::collider);
    if (found == inside.end()) return nullptr;
    // Taken from the entry, since the collider may have ended or changed its body meanwhile.
    Body* body = found->body;
    inside.erase(found);
    return Holds(body) ? nullptr : body;
}

bool ZoneVisitors::Holds(const Body* body) const {
    return std::ranges::any_of(inside, [&](const Visitor& visitor) { return visitor.body == body; });
}

}  // namespace Vrumble
