/*
 * Sorts cars by the tag on the object that holds their body, after ruling out colliders that
 * aren't part of a car.
 */
#include "combat/CarType.h"

#include "core/names/Literals.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"

namespace Vrumble {

bool IsCarOfType(const Collider& collider, CarType type) {
    if (!CarExtensions::IsCar(collider)) return false;
    const char* wanted = type == CarType::Player ? Literals::TAG::Player : Literals::TAG::AI;
    // Everyone is settled before the tag is read, so wanted doesn't matter then.
    return type == CarType::Everyone || collider.GetBody()->Owner().Tag() == wanted;
}

}  // namespace Vrumble
