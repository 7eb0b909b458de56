#include "vehicles/physics/SimpleCarModel.h"

#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(SimpleCarModel, BASES(VehiclePhysicalModel) FIELDS(steerAxleIndex, weaponSystem))

void SimpleCarModel::OnCreate() {
    VehiclePhysicalModel::OnCreate();
    chassis.FindAxles(Owner());
    chassis.SetSteerAxle(steerAxleIndex);
    if (!weaponSystem) Console::Error("Need Weapon System Installer!");
}

void SimpleCarModel::OnCrash() {
    VehiclePhysicalModel::OnCrash();
    if (weaponSystem) weaponSystem->Dispose();
}

}  // namespace Vrumble
