/*
 * Extends validation and crash to the wheels, each time after the base class has done its part.
 */
#include "vehicles/physics/WheeledVehiclePhysicalModel.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(WheeledVehiclePhysicalModel, BASES(VehiclePhysicalModel) FIELDS(steerAxleIndex))

void WheeledVehiclePhysicalModel::ValidateModel() {
    VehiclePhysicalModel::ValidateModel();
    chassis.Valididate(Owner().GetAllInChildren<WheelCollider>(true));
    // Needs the axles just paired, as the index is limited to them: with two, 3 becomes 1.
    chassis.SetSteerAxle(steerAxleIndex);
}

void WheeledVehiclePhysicalModel::OnCrash() {
    VehiclePhysicalModel::OnCrash();
    chassis.OnCrash();
}

}  // namespace Vrumble
