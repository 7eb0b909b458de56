#pragma once

#include "engine/events/Event.h"
#include "engine/physics/Collision.h"
#include "vehicles/damage/FixedDamage.h"

namespace Vrumble {

class IDamageable;

/// Finds what a hit hurts. Whatever is wrecked or destroyed leaves by itself.
class DamageableRegistry {
public:
    /// In place of what the body had before. False for a wreck.
    static bool TryRegister(IDamageable& damageable, const Body& body);
    /// Whether there was something to take away.
    static bool Unregister(const Body& body);

    /// Null when there is nothing to hurt.
    static IDamageable* Find(const Body* body);
    static IDamageable* Find(const Collider& collider);

    /// Whoever runs into the object takes that damage instead of the collision's. In place of what it had before.
    static void RegisterCollisionDamageInfo(SceneObject& object, const FixedDamage& damage);
    /// Null when the object hit has none.
    static const FixedDamage* GetDamageOverride(const Collision& collision);

    /// Empties it. `Cleaning` is raised before.
    static void Clear();
    static Event<>& Cleaning();
};

}  // namespace Vrumble
