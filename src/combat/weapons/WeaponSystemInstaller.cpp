#include "combat/weapons/WeaponSystemInstaller.h"

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"
#include "vehicles/physics/VehiclePhysicalModel.h"

namespace Vrumble {

DEFINE_TYPE(WeaponSystemInstaller, BASES(WeaponCarrier))

WeaponSystemInstaller* WeaponSystemInstaller::Of(const VehicleController& car) {
    const VehiclePhysicalModel* model = car.PhysicalModel();
    return model ? dynamic_cast<WeaponSystemInstaller*>(model->WeaponSystem()) : nullptr;
}

void WeaponSystemInstaller::DontAttack(Body& body) {
    excluded.push_back(&body);
}

void WeaponSystemInstaller::ExcludeSelf() {
    if (Body* body = GetInParents<Body>()) DontAttack(*body);
}

}  // namespace Vrumble
