#include "vehicles/physics/SimpleCarModel.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(SimpleCarModel, BASES(VehiclePhysicalModel) FIELDS(steerAxleIndex))

void SimpleCarModel::OnCreate() {
    VehiclePhysicalModel::OnCreate();
    chassis.FindAxles(Owner());
    chassis.SetSteerAxle(steerAxleIndex);
}

}  // namespace Vrumble
