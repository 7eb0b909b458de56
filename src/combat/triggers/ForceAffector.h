#pragma once

#include <vector>

#include "combat/explosions/Force.h"
#include "combat/triggers/RigidbodyAffector.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// A force field: pushes the bodies in its trigger away from its own place, in every physics step.
class ForceAffector final : public RigidbodyAffector, public ITriggerReceiver {
    DECLARE_TYPE(ForceAffector)
public:
    void Affect(Body& body) override;

protected:
    void OnPhysicsStep() override;
    void OnDisable() override { affectSet.clear(); }

private:
    struct Visitor {
        Handle<Body> body;
        ObjectId collider;  ///< with which it came in
    };

    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Handle<Collider> other) override;

    bool sticky = false;          ///< brakes what is faster than `maxVelocityClamp`
    float maxVelocityClamp = 10;  ///< m/s
    Force affect;

    std::vector<Visitor> affectSet;
};

}  // namespace Vrumble
