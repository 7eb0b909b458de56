#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Vrumble {

class VehicleController;

namespace VehicleExtensions {

/// Whether there is a vehicle, and its body exists.
bool IsValid(const VehicleController* vehicle);

Vector3 GetPosition(const VehicleController& vehicle);
void SetPosition(const VehicleController& vehicle, Vector3 position);
/// Shifts it along the world's axes.
void Move(const VehicleController& vehicle, Vector3 direction);

}  // namespace VehicleExtensions

}  // namespace Vrumble
