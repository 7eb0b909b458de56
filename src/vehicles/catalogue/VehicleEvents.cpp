/*
 * Builds the analytics events for damage and upgrades, and adds a car's or a skin's name to an
 * event that exists already. The two helpers return the event, so calls can be chained.
 */
#include "vehicles/catalogue/VehicleEvents.h"

namespace Vrumble {

EventParams EVENT::CAR::DAMAGE(const Damage& damage) {
    return CUSTOM("DAMAGE").Params(damage.GetInfoMap());
}

EventParams EVENT::CAR::UPGRADE(const std::string& modelName, int level, const CarUpgradeSettings::UpgradeCost& cost) {
    return CUSTOM("UPGRADE")
        .Car(modelName)
        .Param("level", level)
        .Param("blueprints", cost.blueprints)
        .Param("bucks", cost.bucks);
}

EventParams& EventParamsExtensions::AddCar(EventParams& event, const IVehicleInfo& car) {
    return event.Car(car.ModelName());
}

EventParams& EventParamsExtensions::AddSkin(EventParams& event, const ISkinInfo& skin) {
    // AddCar goes first, so the event names the skin's car as well as the skin.
    return AddCar(event, skin).Param("skin", skin.SkinName());
}

}  // namespace Vrumble
