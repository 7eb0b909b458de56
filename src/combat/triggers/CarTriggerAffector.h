#pragma once

#include "combat/triggers/BaseAffectorBehaviour.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Body;
class Collider;
}  // namespace Engine

namespace Vrumble {

class VehicleController;

/// Base of what acts on cars. It has no trigger of its own; a designer binds an event to it:
///
///     { "type": "TriggerEventor", "OnEvent": [{ "target": "#:AcidSplat", "call": "AffectCollider" }] }
class CarTriggerAffector : public BaseAffectorBehaviour<VehicleController>,
                           public IAffector<Body>,
                           public IAffector<Collider> {
    DECLARE_TYPE(CarTriggerAffector)
public:
    using BaseAffectorBehaviour::Affect;
    void Affect(Collider& collider) override;
    void Affect(Body& body) override;
    /// `Affect` for designers' events, which hand over a handle.
    void AffectCollider(Handle<Collider> collider);

    bool CanAffect(const Body& body) const;

private:
    bool affectPlayer = false;
};

}  // namespace Vrumble
