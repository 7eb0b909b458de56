#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Body;
class Collider;
}  // namespace Engine

namespace Vrumble {

/// Turns a trigger's notices, which come for each collider, into one arrival and one departure for each body.
class ZoneVisitors {
public:
    /// Whether this is the first collider of its body inside. Triggers and colliders without a body never are.
    bool Enter(Collider& collider);
    /// The body whose last collider has left with this one; else null.
    Body* Exit(Handle<Collider> collider);

private:
    struct Visitor {
        ObjectId collider;
        Handle<Body> body;
    };

    bool Holds(const Body* body) const;

    std::vector<Visitor> inside;
};

}  // namespace Vrumble
