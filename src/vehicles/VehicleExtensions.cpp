/*
 * Small helpers that check a vehicle and move it by the transform of its own object.
 */
#include "vehicles/VehicleExtensions.h"

#include "vehicles/VehicleController.h"

namespace Vrumble::VehicleExtensions {

bool IsValid(const VehicleController* vehicle) {
    return vehicle && vehicle->GetBody();
}

Vector3 GetPosition(const VehicleController& vehicle) {
    return vehicle.GetTransform().Position();
}

void SetPosition(const VehicleController& vehicle, Vector3 position) {
    vehicle.GetTransform().SetPosition(position);
}

void Move(const VehicleController& vehicle, Vector3 direction) {
    // Adds to the present position, so a shift of (0, 0, 2) from (1, 0, 3) ends at (1, 0, 5).
    SetPosition(vehicle, GetPosition(vehicle) + direction);
}

}  // namespace Vrumble::VehicleExtensions
