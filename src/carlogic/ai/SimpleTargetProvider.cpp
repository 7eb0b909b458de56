#include "carlogic/ai/SimpleTargetProvider.h"

#include "engine/physics/Body.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

std::shared_ptr<SimpleTargetProvider> SimpleTargetProvider::Default() {
    static const auto& player = *new std::shared_ptr<SimpleTargetProvider>(new SimpleTargetProvider(
        []() -> Transform* {
            const VehicleController* car = VehicleRegistry::CurrentPlayer();
            return car && car->GetBody() ? &car->GetBody()->GetTransform() : nullptr;
        },
        TargetRequestType::Always));
    return player;
}

}  // namespace Vrumble
