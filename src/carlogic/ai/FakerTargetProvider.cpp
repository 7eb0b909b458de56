/*
 * Keeps the getter's last answer between checks, so that GetTarget can be called in each frame
 * without a new search each time.
 */
#include "carlogic/ai/FakerTargetProvider.h"

#include "engine/time/Time.h"

namespace Vrumble {
namespace {

constexpr double CheckInterval = 1;  ///< seconds

}  // namespace

Transform* FakerTargetProvider::GetTarget() {
    if (Time::Now() - lastCheckTime > CheckInterval) {
        SwitchTarget();
        lastCheckTime = Time::Now();
    }
    return actualTarget;
}

void FakerTargetProvider::SwitchTarget() {
    // A host that is gone leaves no target either.
    actualTarget = host ? targetGetter(*host) : nullptr;
}

}  // namespace Vrumble
