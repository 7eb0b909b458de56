#pragma once

#include <string>

#include "core/Vrumble.h"

namespace Vrumble {

class PhysicalChassis;
class VehicleController;

/// A vehicle's state as texts for developers.
namespace SimpleVehicleStatsInfoProvider {

/// "speed: 12.00 / 24.00 (0.500)"
std::string ToString(const VehicleController& vehicle);

}  // namespace SimpleVehicleStatsInfoProvider

namespace CarStatsInfoProvider {

/// Three lines: speed, steering and hull. The second is empty for a vehicle without wheels.
std::string ToString(const VehicleController& car);
/// "steer: left 08, right 12"
std::string GetChassisStats(const PhysicalChassis& chassis);

}  // namespace CarStatsInfoProvider

}  // namespace Vrumble
