/*
 * Offers the older cars to a selection screen, passes the player's choice on, and handles the
 * marker for a newly opened car. The constructor takes a snapshot of the templates, the file of
 * opened cars and the last used car, so later changes to these don't reach an existing service.
 * Availability, by contrast, is asked of the garage at each call.
 */
#include "ui/menu/older/CarCatalogueService.h"

#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/cars/CarMetaInfo.h"
#include "core/logs/Log.h"
#include "core/storage/CustomPrefs.h"
#include "core/storage/SaveLoader.h"
#include "economy/garage/Garage.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"
#include "ui/menu/older/CarCatalogue.h"
#include "vehicles/IVehicleInfo.h"

namespace Vrumble {

CarCatalogueService::CarCatalogueService()
    : openedCars(SaveLoader::LoadFromJson<OrderedMap<std::string, OpenedCarInfo>>(OPENED_FILE_NAME)),
      lastSelectedCar(CarCatalogue::LastUsedCarName()) {
    std::vector<std::string> names;
    for (CarBehaviour* car : CarCatalogue::LoadTemplates()) {
        names.push_back(car->ModelName());
        // A template with a blank name still appears in the log line below, but is left out of the
        // offer.
        if (!IsBlank(names.back())) all.push_back(car);
    }
    Log::Console("loaded cars: " + Join(names, ", "));
}

std::vector<Handle<CarBehaviour>> CarCatalogueService::GetPlayableCars() const {
    std::vector<Handle<CarBehaviour>> cars = all;
    std::erase_if(cars, [this](const Handle<CarBehaviour>& car) {
        // A description or an entry in the file is enough to stay. The entry's hasUsed value plays
        // no part.
        return !car->Get<CarMetaInfo>() && !openedCars.contains(car->ModelName());
    });
    return cars;
}

bool CarCatalogueService::IsCarAvailable(const IVehicleInfo& car) {
    return Garage::IsCarOpened(car);
}

void CarCatalogueService::SelectCar(const IVehicleInfo& car) {
    // An unavailable car is reported and the previous choice stays.
    if (!IsCarAvailable(car)) return Log::Shout("Selected unavailable car!");
    CarCatalogue::SetLastUsedCar(car.ModelName());
}

void CarCatalogueService::UnlockAll() {
    Garage::UnlockAll();
}

bool CarCatalogueService::HasResentlyOpened() {
    return CustomPrefs::HasString(RESENTLY_OPENED_KEY);
}

void CarCatalogueService::CarViewed(const std::string& name) {
    if (HasResentlyOpened()) TryRemoveResentlyOpenedMarker(name);
}

void CarCatalogueService::TryRemoveResentlyOpenedMarker(const std::string& carName) {
    // Viewing another car keeps the marker: if it names A, viewing B changes nothing and viewing A
    // removes it.
    if (CustomPrefs::GetString(RESENTLY_OPENED_KEY) == carName) CustomPrefs::RemoveString(RESENTLY_OPENED_KEY);
}

}  // namespace Vrumble
