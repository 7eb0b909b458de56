/*
 * Passes the receiver's enter and exit calls on to two events, so that code outside the object's
 * components can listen. Subscribers get a reference to the caller's Collision, so what is needed
 * later should be copied.
 */
#pragma once

#include "engine/events/Event.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/scene/Component.h"

namespace Engine {

/// Lets anybody subscribe to the collisions of its object.
class CollisionEvents final : public Component, public ICollisionReceiver {
    DECLARE_TYPE(CollisionEvents)
public:
    Event<const Collision&> Entered;
    Event<const Collision&> Exited;

private:
    void OnCollisionEnter(const Collision& collision) override { Entered.RaiseGuarded(collision); }
    void OnCollisionExit(const Collision& collision) override { Exited.RaiseGuarded(collision); }
};

}  // namespace Engine
