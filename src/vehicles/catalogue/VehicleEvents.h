#pragma once

#include "app/analytics/Events.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"
#include "vehicles/damage/Damage.h"

/// What cars add to the analytics events.
namespace Vrumble {

namespace EVENT::CAR {
inline EventParams OPEN(const IVehicleInfo& car) {
    return OPEN(car.ModelName());
}
inline EventParams SELECT(const IVehicleInfo& car) {
    return SELECT(car.ModelName());
}
/// A hit that the player's car has taken.
EventParams DAMAGE(const Damage& damage);
/// The level is the new one.
EventParams UPGRADE(const std::string& modelName, int level, const CarUpgradeSettings::UpgradeCost& cost);
}  // namespace EVENT::CAR

namespace EventParamsExtensions {
/// "car", and "skin" for a skin. Both return the event.
EventParams& AddCar(EventParams& event, const IVehicleInfo& car);
EventParams& AddSkin(EventParams& event, const ISkinInfo& skin);
}  // namespace EventParamsExtensions

}  // namespace Vrumble
