/*
 * Halves the police cars in play at the start and holds a shared flag up until the end, so that
 * later arrivals can be shrunk through the same method. Ending lowers the flag but leaves the cars
 * as they are.
 */
#include "combat/powerups/Shrink.h"

#include "core/names/Literals.h"
#include "core/settings/ResourceLoader.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/physics/PhysicalChassis.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(Shrink, BASES(Powerup))
static const PowerupRegistration<Shrink> shrinkRegistration;

void Shrink::OnStart() {
    shouldShrink = true;
    for (VehicleController* cop : VehicleRegistry::GetGroup(CarGroup::Cop))
        if (CarExtensions::IsInGame(cop)) ShrinkCar(*cop);
}

void Shrink::ShrinkCar(VehicleController& car) {
    Transform& place = car.GetBody()->GetTransform();
    const Vector3 scale = place.LocalScale();
    // Keeps a second powerup from halving again: a scale of 1 becomes 0.5, and 0.5 stays. All
    // three axes must be below 1 to count as small.
    if (scale.x < 1 && scale.y < 1 && scale.z < 1) return;
    place.SetLocalScale(scale / 2);
    place.Owner().SetTag(Literals::TAG::Ignore);
    if (const PhysicalChassis* chassis = car.PhysicalModel()->Chassis()) chassis->SetWheelLayer(0);
    if (const SceneObject* puff = ResourceLoader::LoadTemplate("Powerups/Shrunk")) Instantiate(*puff, &place);
}

}  // namespace Vrumble
