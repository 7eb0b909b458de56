#pragma once

#include "app/analytics/Events.h"
#include "vehicles/catalogue/upgrades/CarUpgradeSettings.h"

/// What cars add to the analytics events.
namespace Vrumble {

namespace EVENT::CAR {
inline EventParams OPEN(const IVehicleInfo& car) {
    return OPEN(car.ModelName());
}
inline EventParams SELECT(const IVehicleInfo& car) {
    return SELECT(car.ModelName());
}
/// The level is the new one.
EventParams UPGRADE(const std::string& modelName, int level, const CarUpgradeSettings::UpgradeCost& cost);
}  // namespace EVENT::CAR

namespace EventParamsExtensions {
/// "car", and "skin" for a skin. Both return the event.
EventParams& AddCar(EventParams& event, const IVehicleInfo& car);
EventParams& AddSkin(EventParams& event, const ISkinInfo& skin);
}  // namespace EventParamsExtensions

}  // namespace Vrumble
