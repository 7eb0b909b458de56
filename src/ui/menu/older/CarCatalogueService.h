#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"
#include "engine/base/OrderedMap.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

class CarBehaviour;
class IVehicleInfo;

/// Which older cars a screen offers, and which of them the player may take.
class CarCatalogueService {
public:
    static constexpr const char* RESENTLY_OPENED_KEY = "car.resently_opened.info";
    /// Written by hand: the models that it names are offered without a description, too.
    static constexpr const char* OPENED_FILE_NAME = "OpenedCars.json";

    struct OpenedCarInfo {
        REFLECT_RECORD(OpenedCarInfo, FIELDS(hasUsed))
        bool hasUsed = false;
    };

    CarCatalogueService();

    /// Templates, in the order of their models' names.
    std::vector<Handle<CarBehaviour>> GetPlayableCars() const;
    /// The selected car at the time when the service was made.
    const std::string& LastSelectedCar() const { return lastSelectedCar; }

    static bool IsCarAvailable(const IVehicleInfo& car);
    /// Chooses the car for the next ride, if it is available.
    static void SelectCar(const IVehicleInfo& car);
    static void UnlockAll();

    /// The registry names a car that was opened, and that the player hasn't seen yet.
    static bool HasResentlyOpened();
    /// Notes that the player has seen the car.
    static void CarViewed(const std::string& name);
    /// Removes the marker only when it names that car.
    static void TryRemoveResentlyOpenedMarker(const std::string& carName);

private:
    std::vector<Handle<CarBehaviour>> all;
    OrderedMap<std::string, OpenedCarInfo> openedCars;
    std::string lastSelectedCar;
};

}  // namespace Vrumble
