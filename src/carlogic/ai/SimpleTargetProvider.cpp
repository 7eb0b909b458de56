#include "carlogic/ai/SimpleTargetProvider.h"

#include "engine/physics/Body.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

namespace {

Handle<Transform> defaultTarget;

Transform* GetDefaultTarget() {
    if (defaultTarget) return defaultTarget;
    const VehicleController* player = VehicleRegistry::CurrentPlayer();
    return player && player->GetBody() ? &player->GetBody()->GetTransform() : nullptr;
}

}  // namespace

std::shared_ptr<SimpleTargetProvider> SimpleTargetProvider::Default() {
    static const auto& provider = *new std::shared_ptr<SimpleTargetProvider>(
        new SimpleTargetProvider(GetDefaultTarget, TargetRequestType::Always));
    return provider;
}

void SimpleTargetProvider::SetDefaultTarget(Transform* value) {
    defaultTarget = value;
}

}  // namespace Vrumble
