/*
 * Shows a car at a place, and destroys the one shown before whenever it is placed again.
 */
#include "vehicles/catalogue/skins/PlayableVehicleRepresentation.h"

#include "economy/garage/Garage.h"

namespace Vrumble {

PlayableVehicleRepresentation::PlayableVehicleRepresentation(const PlayableArcadeCarAsset& car, const Placement& place)
    : car(&car) {
    PlaceRepresentation(place);
}

Transform& PlayableVehicleRepresentation::PlaceRepresentation(const Placement& place) {
    representation.Destroy();
    // The skin is asked for at each placing, so the new car wears what the garage names at that
    // moment.
    representation = car->CreateRepresentation({.place = place, .skinName = Garage::GetLastSkin(car->ModelName())});
    return *representation.GetTransform();
}

}  // namespace Vrumble
