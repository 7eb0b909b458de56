#pragma once

#include <vector>

#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"

namespace Engine {

class Body;
class Collider;
class SceneObject;

/// One point where two colliders touch.
struct Contact {
    Handle<Collider> own;
    Handle<Collider> other;
    Vector3 point;
    Vector3 normal;  ///< from the other one to the own
};

/// What a receiver is told when two bodies meet or part, seen from its own side.
struct Collision {
    Handle<SceneObject> object;     ///< what was hit: the other body's object, without a body the collider's
    Handle<Body> body;              ///< the other's, if it has one
    Handle<Collider> collider;      ///< the other's first one that touches
    Vector3 impulse;                ///< N·s on the own side, all contacts together; 0 at the end
    std::vector<Contact> contacts;  ///< never empty at the beginning, always at the end
};

}  // namespace Engine
