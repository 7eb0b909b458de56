/*
 * Keeps one set of immune bodies for the whole program and screens physical effects against it.
 */
#include "combat/explosions/PhysicsEffects.h"

#include <unordered_set>

#include "engine/base/FirstUse.h"
#include "engine/physics/Body.h"

namespace Vrumble {
namespace {

std::unordered_set<ObjectId>& Immunes() {
    static FirstUse<std::unordered_set<ObjectId>> immunes;
    return immunes;
}

}  // namespace

bool PhysicsEffects::IsImmune(const Body& body) {
    return Immunes().contains(body.Id());
}

bool PhysicsEffects::CanAffected(const Body* body) {
    return body && !IsImmune(*body);
}

// The result tells whether the effect ran; a null body is refused like an immune one.
bool PhysicsEffects::TryAffect(Body* body, const std::function<void(Body&)>& effect) {
    if (!CanAffected(body)) return false;
    effect(*body);
    return true;
}

// Marks aren't counted: a second one returns false, and a single RemoveFromImmunes undoes both.
bool PhysicsEffects::MarkAsImmune(const Body& body) {
    return Immunes().insert(body.Id()).second;
}

bool PhysicsEffects::RemoveFromImmunes(const Body& body) {
    return Immunes().erase(body.Id()) > 0;
}

}  // namespace Vrumble
