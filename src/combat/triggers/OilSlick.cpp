/*
 * Hands a car to the component that makes it skid, and colours its skid marks only if that took it
 * on.
 */
#include "combat/triggers/OilSlick.h"

#include "combat/triggers/OilyTyres.h"
#include "engine/math/Color.h"
#include "vehicles/VehicleController.h"
#include "vehicles/view/WheeledVehicleView.h"

namespace Vrumble {

DEFINE_TYPE(OilSlick, BASES(CarTriggerAffector) FIELDS(skidTime, spin))

void OilSlick::Affect(VehicleController& car) {
    if (!OilyTyres::Coat(car, skidTime, spin)) return;
    const Color oil(0.17f, 0.14f, 0.28f, 0.6f);
    // Only a wheeled view can do this; a skid of 1.1 seconds passes 2.2.
    if (auto* view = dynamic_cast<WheeledVehicleView*>(car.View())) view->SetColorSkid(oil, 2 * skidTime);
}

}  // namespace Vrumble
