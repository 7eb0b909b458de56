#pragma once

#include "engine/events/Event.h"
#include "vehicles/damage/Damage.h"

namespace Vrumble {

/// A thing in the world that can be hurt and wrecked. Components implement it.
class IDamageable {
public:
    virtual ~IDamageable() = default;

    virtual bool IsDestroyed() const = 0;
    /// Raised once.
    virtual Event<const DamageSource&>& Crashed() = 0;
    /// Tells of hits. The cars of a ride never raise it: follow their hull instead.
    virtual Event<const Damage&>& DamageTaked() = 0;
    virtual DamageResult TakeDamage(const Damage& damage) = 0;
    /// Wrecks it at once; harmless on a wreck.
    virtual void Crash(const DamageSource& source) = 0;
};

}  // namespace Vrumble
