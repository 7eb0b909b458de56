/*
 * Hands the start of a collision straight to the calls in OnEvent, with no delay or condition in
 * between.
 */
#pragma once

#include "core/Vrumble.h"
#include "engine/events/EventList.h"
#include "engine/physics/ICollisionReceiver.h"
#include "engine/scene/Component.h"

namespace Vrumble {

using CollisionEvent = EventList<const Collision&>;

/// Relays whatever runs into it.
class ColliderEventor : public Component, public ICollisionReceiver {
    DECLARE_TYPE(ColliderEventor)
public:
    void OnCollisionEnter(const Collision& collision) override { OnEvent.Invoke(collision); }

    // The collision comes by reference, so a receiver should take what it needs during the call.
    CollisionEvent OnEvent;
};

}  // namespace Vrumble
