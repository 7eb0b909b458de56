#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

class VehicleController;

/// What a screen offers on which players choose their car.
class ICarSelectService {
public:
    virtual ~ICarSelectService() = default;

    /// Null when the screen shows no car that could drive.
    virtual VehicleController* CurrentCar() const = 0;
    /// Shows a copy of that template in place of the current car.
    virtual void CreateCurrent(VehicleController& carTemplate) = 0;
    virtual void Init() = 0;
    /// Whether the player may ride with it.
    virtual bool IsAvailable(const VehicleController& car) const = 0;
    virtual void LogSelectEvent() = 0;
    /// Goes back to the car of the next ride.
    virtual void ResetToSelected() = 0;
};

}  // namespace Vrumble
