/*
 * Builds short texts from a vehicle's present state. The car's text begins with the simple one and
 * adds steering and hull, and both cope with a vehicle that has no physical model.
 */
#include "vehicles/stats/VehicleStatsInfo.h"

#include "engine/base/Format.h"
#include "engine/math/Numbers.h"
#include "engine/physics/WheelCollider.h"
#include "vehicles/VehicleController.h"
#include "vehicles/damage/SimpleHull.h"
#include "vehicles/physics/PhysicalAxle.h"
#include "vehicles/physics/PhysicalChassis.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

std::string SimpleVehicleStatsInfoProvider::ToString(const VehicleController& vehicle) {
    // Without a physical model the speed reads 0, while the other two numbers still come from the
    // vehicle.
    const float speed = vehicle.PhysicalModel() ? vehicle.PhysicalModel()->GetSpeed() : 0;
    return Format("speed: {0:N2} / {1:N2} ({2:N3})", speed, vehicle.GetEngine().MaxSpeed(), vehicle.GetSpeedCoeff());
}

std::string CarStatsInfoProvider::ToString(const VehicleController& car) {
    const PhysicalChassis* chassis = car.PhysicalModel() ? car.PhysicalModel()->Chassis() : nullptr;
    const SimpleHull& hull = car.Hull();
    // The chassis must exist and be valid before its axles are read. Otherwise the middle line
    // stays empty, but its break remains.
    return Format("{0}\n{1}\nhull: {2} / {3} ({4})", SimpleVehicleStatsInfoProvider::ToString(car),
                  chassis && chassis->IsValid() ? GetChassisStats(*chassis) : "", hull.IntegrityRemains(),
                  hull.Integrity(), hull.RelativeIntegrity());
}

std::string CarStatsInfoProvider::GetChassisStats(const PhysicalChassis& chassis) {
    // Needs at least one axle, with the steered one first in the list.
    const PhysicalAxle& front = chassis.Axles().front();
    return Format("steer: left {0:D2}, right {1:D2}", RoundToInt(front.left->SteerAngle()),
                  RoundToInt(front.right->SteerAngle()));
}

}  // namespace Vrumble
