/*
 * Sets off an explosion where the component stands, then tells the listeners.
 */
#include "combat/hazards/Detonator.h"

#include "engine/scene/Transform.h"
#include "engine/time/DelayedCalls.h"

namespace Vrumble {

DEFINE_TYPE(Detonator, BASES(Component) FIELDS(OnDetonate, explosion) CALLS(Detonate, DetonateAfter))

void Detonator::Detonate() {
    explosion.Boom(GetTransform().Position());
    OnDetonate.Invoke();
}

void Detonator::DetonateAfter(float seconds) {
    // The call goes by name: renaming the method means changing this string and CALLS.
    DelayedCalls::Schedule(*this, "Detonate", seconds);
}

}  // namespace Vrumble
