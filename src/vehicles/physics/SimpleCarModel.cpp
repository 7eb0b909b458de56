#include "vehicles/physics/SimpleCarModel.h"

#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(SimpleCarModel, BASES(VehiclePhysicalModel))

void SimpleCarModel::OnCreate() {
    VehiclePhysicalModel::OnCreate();
    chassis.FindAxles(Owner());
}

}  // namespace Vrumble
