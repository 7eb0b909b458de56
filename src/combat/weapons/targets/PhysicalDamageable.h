#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Handle.h"
#include "vehicles/damage/Damage.h"

namespace Engine {
class Body;
}

namespace Vrumble {
class IDamageable;
}

namespace Vrumble::WeaponSystem {

/// What a weapon aims at: something to hurt, and the body that tells where it is. Both may be gone.
struct PhysicalDamageable {
    Handle<IDamageable> damageable;
    Handle<Body> body;

    /// Empty for a body that nothing hurts.
    static PhysicalDamageable Of(Body* body);

    /// What a collision does by the older cars' tags and layers, without a damage profile. False when it does nothing.
    static bool TryProvideVrumble(const Collision& collision, Damage& damage, float addCoefficient = 1);

    /// Whether its body is there.
    explicit operator bool() const { return body; }
    bool operator==(const PhysicalDamageable& other) const { return body.Id() == other.body.Id(); }
    bool IsDestroyed() const;

    // These may only be called while the body exists.
    Vector3 Position() const;
    /// The middle of a vehicle's first collider; of anything else, its position.
    Vector3 AimPoint() const;
};

}  // namespace Vrumble::WeaponSystem
