/*
 * Reports the model name of the current car to analytics, and logs nothing while no car is
 * current.
 */
#include "ui/menu/garage/BaseCarSelectService.h"

#include "app/analytics/Events.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(BaseCarSelectService, BASES(DisposableBehaviour))

void BaseCarSelectService::LogSelectEvent() {
    if (const VehicleController* car = CurrentCar()) EVENT::CAR::SELECT(car->ModelName()).Log();
}

}  // namespace Vrumble
