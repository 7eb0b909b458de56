/*
 * Supplies the one provider that its callers share, and the default target behind it. While no
 * target is set, or the set one is gone, the player's car is used.
 */
#include "carlogic/ai/SimpleTargetProvider.h"

#include "engine/base/FirstUse.h"
#include "engine/physics/Body.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

namespace {

Handle<Transform> defaultTarget;

Transform* GetDefaultTarget() {
    if (defaultTarget) return defaultTarget;
    const VehicleController* player = VehicleRegistry::CurrentPlayer();
    // A player without a body can't be chased, so there is no target then.
    return player && player->GetBody() ? &player->GetBody()->GetTransform() : nullptr;
}

}  // namespace

std::shared_ptr<SimpleTargetProvider> SimpleTargetProvider::Default() {
    // Always makes it ask again on each call, so a new default target counts at once.
    static FirstUse<const std::shared_ptr<SimpleTargetProvider>> provider(
        new SimpleTargetProvider(GetDefaultTarget, TargetRequestType::Always));
    return provider;
}

void SimpleTargetProvider::SetDefaultTarget(Transform* value) {
    defaultTarget = value;
}

}  // namespace Vrumble
