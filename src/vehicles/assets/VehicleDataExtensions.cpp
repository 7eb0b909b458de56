/*
 * Answers questions about a car's data for display and checks, drawing on its metadata, its skins
 * and the `CarStore`.
 */
#include "vehicles/assets/VehicleDataExtensions.h"

#include "engine/base/Text.h"
#include "vehicles/CarStore.h"
#include "vehicles/assets/PlayableArcadeCarAsset.h"

namespace Vrumble::VehicleDataExtensions {

bool IsValidName(const IVehicleInfo& info) {
    return !IsBlank(info.ModelName());
}

bool IsValidProgression(const PlayableArcadeCarAsset& car) {
    // The name is tested first, so a nameless car is refused whatever its progression.
    return IsValidName(car) && car.Metadata().HasProgression();
}

std::string GetObtainingDescription(const PlayableArcadeCarAsset& car) {
    return CarStore::Current().GetObtainingDescription(car);
}

// The flag has no effect on which icon is returned.
Sprite* GetIcon(const PlayableArcadeCarAsset& car, bool) {
    return car.Metadata().Icon();
}

Sprite* GetSkinIcon(const PlayableArcadeCarAsset& car, const std::string& skinName) {
    Sprite* own = car.Skins().FindSkinData(skinName).displayInfo.alternativeIcon;
    // A skin without an icon of its own shows the car's.
    return own ? own : car.Metadata().Icon();
}

Sprite* GetBlueprintsIcon(const PlayableArcadeCarAsset& car) {
    return car.Metadata().BlueprintIcon();
}

}  // namespace Vrumble::VehicleDataExtensions
