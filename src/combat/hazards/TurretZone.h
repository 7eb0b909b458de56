#pragma once

#include "combat/hazards/Shooter.h"
#include "combat/triggers/ZoneVisitors.h"
#include "engine/physics/ITriggerReceiver.h"

namespace Vrumble {

/// The trigger that a turret guards. The turret goes for the car that drove in last, until that leaves or is wrecked.
class TurretZone final : public Component, public ITriggerReceiver {
    DECLARE_TYPE(TurretZone)
protected:
    void OnStart() override;

private:
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Handle<Collider> other) override;
    void CeaseFire();

    Handle<Interactions::Shooter> turret;

    ZoneVisitors visitors;
    DisposableSet targetEvents;
};

}  // namespace Vrumble
