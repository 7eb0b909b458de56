/*
 * Builds the analytics events for upgrades and skin purchases, and adds cars and skins to events
 * of other kinds. The helpers change the event they are given and return it, so calls can be
 * chained.
 */
#include "vehicles/VehicleEvents.h"

#include "core/values/Transaction.h"
#include "economy/EconomyEvents.h"

namespace Vrumble {

EventParams EVENT::CAR::UPGRADE(const std::string& modelName, int level, const CarUpgradeSettings::UpgradeCost& cost) {
    return CUSTOM("UPGRADE")
        .Car(modelName)
        .Param("level", level)
        .Param("blueprints", cost.blueprints)
        .Param("bucks", cost.bucks);
}

EventParams EVENT::CAR::SKIN_PURCHASE(const ISkinInfo& skin, const ITransaction* provider) {
    EventParams event = CUSTOM("SKIN_PURCHASE");
    EventParamsExtensions::AddSkin(event, skin);
    // The price is optional: a null provider, or one that is no `IPrice`, fails the cast and the
    // event goes without it.
    if (const auto* price = dynamic_cast<const IPrice*>(provider)) EventParamsExtensions::AddPrice(event, price);
    return event;
}

EventParams& EventParamsExtensions::AddCar(EventParams& event, const IVehicleInfo& car) {
    return event.Car(car.ModelName());
}

EventParams& EventParamsExtensions::AddSkin(EventParams& event, const ISkinInfo& skin) {
    return AddCar(event, skin).Param("skin", skin.SkinName());
}

}  // namespace Vrumble
