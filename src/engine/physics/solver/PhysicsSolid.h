#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "engine/math/Quaternion.h"
#include "engine/math/Vector3.h"
#include "engine/physics/LayerMatrix.h"

class btCollisionObject;
class btCollisionShape;

namespace Engine {

class Body;
class Collider;

/// Engine-internal: one object of the solver. It is a body with all its colliders, a collider that stands on its own,
/// or a trigger.
struct PhysicsSolid {
    std::shared_ptr<btCollisionObject> object;
    std::vector<std::shared_ptr<btCollisionShape>> shapes;  ///< kept as long as the solver may look at them
    std::vector<Collider*> colliders;                       ///< by the solver's number of the part
    Body* body = nullptr;                                   ///< that it is or moves with
    std::uint32_t serial = 0;  ///< tells it from all that were and will be; colliders count along
    LayerMask layers = 0;      ///< of all its colliders
    LayerMask met = 0;         ///< the layers that any of them meets
    Vector3 inertia;           ///< of a body that is free to move
    Quaternion turnedFrom;     ///< its object's local rotation when the step began, before any hook turned it
    bool isTrigger = false;
    bool hasWheels = false;
    bool isResting = false;         ///< a body that the solver takes for a piece of the ground
    bool hasLeft = false;           ///< kept only until the contacts have noticed
    std::uint8_t excitedSteps = 0;  ///< for which a trigger still looks for bodies that sleep in it

    bool IsBody() const { return body && !isTrigger; }
};

}  // namespace Engine
