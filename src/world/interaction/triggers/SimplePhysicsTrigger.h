#pragma once

#include "engine/physics/CollisionEvents.h"
#include "engine/physics/TriggerEvents.h"
#include "world/interaction/triggers/BaseTriggerComponent.h"
#include "world/interaction/triggers/PhysicsTriggerMode.h"

namespace Vrumble {

/// Notices physical contacts.
class SimplePhysicsTrigger final : public BaseTriggerComponent {
    DECLARE_TYPE(SimplePhysicsTrigger)
protected:
    void OnCreate() override;
    void OnDisposed() override;

private:
    PhysicsTriggerMode _mode = PhysicsTriggerMode::TriggerEnter;
    // Those of its own object when left out, which gets them if need be.
    Handle<CollisionEvents> collisionTrigger;
    Handle<TriggerEvents> triggerTrigger;
};

}  // namespace Vrumble
