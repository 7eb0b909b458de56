/*
 * Adds a weapon carrier to the wheeled model: validation looks for one unless it is already set,
 * and a crash disposes of its weapons.
 */
#include "vehicles/physics/SimpleCarModel.h"

#include "engine/platform/Console.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(SimpleCarModel, BASES(WheeledVehiclePhysicalModel) FIELDS(weaponSystem))

void SimpleCarModel::ValidateModel() {
    WheeledVehiclePhysicalModel::ValidateModel();
    if (!weaponSystem) weaponSystem = GetInChildren<WeaponCarrier>();
    // The model goes on without a carrier; a crash then skips it.
    if (!weaponSystem) Console::Error("Need Weapon System Installer!");
}

void SimpleCarModel::OnCrash() {
    WheeledVehiclePhysicalModel::OnCrash();
    if (weaponSystem) weaponSystem->Dispose();
}

}  // namespace Vrumble
