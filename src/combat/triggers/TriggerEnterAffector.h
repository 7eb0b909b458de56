#pragma once

#include "combat/triggers/BaseAffectorBehaviour.h"
#include "engine/physics/ITriggerReceiver.h"

namespace Vrumble {

/// Base of the zones that act on each collider that enters their trigger.
class TriggerEnterAffector : public BaseAffectorBehaviour<Collider>, public ITriggerReceiver {
    REFLECT_CLASS(TriggerEnterAffector, BASES(Component))
protected:
    void OnTriggerEnter(Collider& other) override { Affect(other); }
};

}  // namespace Vrumble
