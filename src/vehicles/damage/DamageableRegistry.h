#pragma once

#include "engine/events/Event.h"
#include "engine/physics/Collision.h"
#include "vehicles/damage/FixedDamage.h"

namespace Vrumble {

class IDamageable;
class IDamageAffector;

/// Finds what a hit hurts. Whatever is wrecked or destroyed leaves by itself.
class DamageableRegistry {
public:
    /// Replaces what the body had before. False for a wreck.
    static bool TryRegister(IDamageable& damageable, const Body& body);
    /// Whether there was something to take away.
    static bool Unregister(const Body& body);

    /// Null when there is nothing to hurt.
    static IDamageable* Find(const Body* body);
    static IDamageable* Find(const Collider& collider);
    static bool IsRegistered(const Body* body) { return Find(body); }

    /// Whoever runs into the object takes that damage instead of the collision's. In place of what it had before.
    static void RegisterCollisionDamageInfo(SceneObject& object, const FixedDamage& damage);
    /// Whether the object hit changes the damage that it does; `affector` becomes what does so, or null.
    static bool UsesDamageOverrides(const Collision& collision, const IDamageAffector*& affector);

    /// Empties it. `Cleaning` is raised before.
    static void Clear();
    static Event<>& Cleaning();
};

}  // namespace Vrumble
