/*
 * Loads the car templates and sorts them into two maps: those with a CarMetaInfo are playable, the
 * rest are others. Both maps are filled together on first use and then shared through Current. The
 * last used car isn't kept here but read from and written to the garage.
 */
#include "ui/menu/older/CarCatalogue.h"

#include <algorithm>

#include "carlogic/cars/CarBehaviour.h"
#include "carlogic/cars/CarMetaInfo.h"
#include "core/settings/ResourceLoader.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Text.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

std::vector<CarBehaviour*> CarCatalogue::LoadTemplates() {
    // Each direct call loads the templates again; only the maps in Current are kept.
    std::vector<CarBehaviour*> cars = ResourceLoader::LoadAllTemplates<CarBehaviour>(FolderName);
    std::ranges::stable_sort(cars, [](const CarBehaviour* a, const CarBehaviour* b) {
        return CompareNames(a->ModelName(), b->ModelName()) < 0;
    });
    return cars;
}

CarCatalogue& CarCatalogue::Current() {
    static FirstUse<CarCatalogue> current;
    return current.Get([](CarCatalogue& catalogue) {
        for (CarBehaviour* car : LoadTemplates()) {
            if (auto* info = car->Get<CarMetaInfo>()) {
                // If two templates share a name within a map, the later one replaces the earlier.
                catalogue.playables[info->ModelName()] = info;
            } else {
                catalogue.others[car->ModelName()] = car;
            }
        }
    });
}

bool CarCatalogue::IsAvailable(const std::string& carName) {
    const auto found = Playables().find(carName);
    // A car from the other map, or an unknown name, counts as unavailable.
    return found != Playables().end() && found->second->Condition().IsCompleted();
}

std::string CarCatalogue::LastUsedCarName() {
    return Wealth::Total().GetGarage().LastUsedCar();
}

void CarCatalogue::SetLastUsedCar(const std::string& name) {
    Garage::SetAsLastUsed(name);
}

}  // namespace Vrumble
