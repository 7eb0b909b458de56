#pragma once

#include "combat/explosions/Explosion.h"
#include "engine/events/EventList.h"
#include "engine/scene/Component.h"
#include "vehicles/damage/IPhysicalCausal.h"

namespace Vrumble {

/// Blows an explosion at its own place, each time that it is told to.
class Detonator : public Component, public IPhysicalCausal {
    DECLARE_TYPE(Detonator)
public:
    /// Raised after each blast.
    EventList<> OnDetonate;

    void Detonate();
    /// Detonates after that many seconds, also when the object is switched off by then.
    void DetonateAfter(float seconds);

    Body* Initiator() const override { return explosion.Initiator(); }
    void SetInitiator(Body* value) override { explosion.SetInitiator(value); }

private:
    Explosion explosion;
};

}  // namespace Vrumble
