#include "economy/garage/CarBindedBlueprints.h"

#include "economy/garage/Garage.h"
#include "engine/base/Format.h"
#include "vehicles/VehicleCatalogue.h"
#include "vehicles/assets/VehicleDataExtensions.h"

namespace Vrumble {

std::string CarBindedBlueprints::Info() const {
    return GetIcon() ? std::to_string(amount) : Format("{0}: {1}blps", modelName, amount);
}

Sprite* CarBindedBlueprints::GetIcon() const {
    const PlayableArcadeCarAsset* car = VehicleCatalogue::GetCarAsset(modelName);
    return car ? VehicleDataExtensions::GetBlueprintsIcon(*car) : Type()->GetIcon();
}

void CarBindedBlueprints::Gain() {
    Garage::AddBlueprints(modelName, amount);
}

}  // namespace Vrumble
