/*
 * Turns the object to its target through a frame subscription.
 */
#include "world/props/motion/LookToTarget.h"

#include "engine/events/Streams.h"

namespace Vrumble::Common {

DEFINE_TYPE(LookToTarget, BASES(Component) FIELDS(target, workOnAwake) CALLS(StarLooking, StopLooking))

void LookToTarget::OnCreate() {
    if (workOnAwake) StarLooking();
}

void LookToTarget::StarLooking() {
    // Without this, a second call would leave two subscriptions running.
    StopLooking();
    if (!target) return;
    looking = Own(Streams::EveryFrame().Subscribe([this](Unit) {
        // Tested again because the target may vanish while the stream runs.
        if (target) GetTransform().LookAt(target->Position());
    }));
}

}  // namespace Vrumble::Common
