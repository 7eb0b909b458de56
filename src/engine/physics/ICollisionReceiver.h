#pragma once

#include "engine/physics/Collision.h"

namespace Engine {

/// A component that hears when its body, or its object's collider, meets and leaves another one. It sits on the
/// body's object or on that of a touching collider, may be disabled, and may do anything to anybody.
class ICollisionReceiver {
public:
    virtual ~ICollisionReceiver() = default;

    virtual void OnCollisionEnter(const Collision&) {}
    /// Called also when the other collider was destroyed or switched off: then the handles may be empty.
    virtual void OnCollisionExit(const Collision&) {}
};

}  // namespace Engine
