#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Collision.h"

namespace Vrumble {

/// Somebody has touched a thing, or left it.
struct InteractionEntry {
    InteractionEntry(Handle<Collider> interactor) : interactor(interactor) {}
    InteractionEntry(Collider& interactor) : interactor(&interactor) {}
    InteractionEntry(const Collision& collision) : InteractionEntry(collision.collider, collision) {}
    InteractionEntry(Handle<Collider> interactor, const Collision& collision)
        : interactor(interactor), collision(&collision) {}

    bool IsCollision() const { return collision; }

    Handle<Collider> interactor;           ///< the other party's
    const Collision* collision = nullptr;  ///< gone after the notice; null when a trigger was entered or left
};

/// What validators judge and listeners hear.
struct Interaction {
    Interaction(const InteractionEntry& entry) : entry(entry) {}

    InteractionEntry entry;
};

using InteractionEntryMessage = Event<InteractionEntry>;

}  // namespace Vrumble
