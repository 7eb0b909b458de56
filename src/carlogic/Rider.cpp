#include "carlogic/Rider.h"

#include "carlogic/ai/AIDemeanor.h"
#include "carlogic/ai/SimpleTargetProvider.h"
#include "core/base/WhileAlive.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(Rider, BASES(Component))

Rider& Rider::Create(VehicleController& vehicle, DrivingInputSource source) {
    auto& rider = *vehicle.Owner().Add<Rider>();
    rider.vehicle = &vehicle;
    rider.source = std::move(source);
    rider.Own(vehicle.Started().Subscribe(WhileAlive(rider, [](Rider& self) { self.isDriving = true; })));
    rider.Own(vehicle.TurnedOff().Subscribe(WhileAlive(rider, &Rider::Dispose)));
    return rider;
}

Rider& Rider::CreateAIRider(VehicleController& vehicle, const AIDemeanor& demeanor,
                            std::shared_ptr<ITargetProvider> targetProvider) {
    if (!targetProvider) targetProvider = SimpleTargetProvider::Default();
    return Create(vehicle, demeanor.StartProcesses(vehicle, std::move(targetProvider)));
}

void Rider::Dispose() {
    if (!isDriving) return;
    isDriving = false;
    vehicle->SetDrivingInput({});
}

void Rider::OnFrame() {
    if (isDriving) vehicle->SetDrivingInput(source());
}

}  // namespace Vrumble
