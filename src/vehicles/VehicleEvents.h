#pragma once

#include "app/analytics/Events.h"
#include "vehicles/upgrades/CarUpgradeSettings.h"

/// What cars add to the analytics events.
namespace Vrumble {

class ITransaction;

namespace EVENT::CAR {
inline EventParams OPEN(const IVehicleInfo& car) {
    return OPEN(car.ModelName());
}
inline EventParams SELECT(const IVehicleInfo& car) {
    return SELECT(car.ModelName());
}
/// The level is the new one.
EventParams UPGRADE(const std::string& modelName, int level, const CarUpgradeSettings::UpgradeCost& cost);
/// With the price, when the skin is sold for one.
EventParams SKIN_PURCHASE(const ISkinInfo& skin, const ITransaction* provider);
}  // namespace EVENT::CAR

namespace EventParamsExtensions {
/// "car", and "skin" for a skin. Both return the event.
EventParams& AddCar(EventParams& event, const IVehicleInfo& car);
EventParams& AddSkin(EventParams& event, const ISkinInfo& skin);
}  // namespace EventParamsExtensions

}  // namespace Vrumble
