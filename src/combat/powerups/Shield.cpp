/*
 * Adds a huge armour bonus at the start and takes the same amount off at the end. In between, a
 * copy of the hull, a tenth larger than the car, is handed to the base class as an effect.
 */
#include "combat/powerups/Shield.h"

#include "combat/powerups/HullCopy.h"
#include "core/names/Literals.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(Shield, BASES(InstantiativePowerup))
static const PowerupRegistration<Shield> shieldRegistration;

void Shield::OnStart() {
    Car()->Hull().IncreaseArmor(ShieldArmor);
    const Shape* hull = HullCopy::FindHull(*Car());
    // The armour is on by now, so a car without a hull shape only lacks the visible shell.
    if (!hull) return;
    SceneObject& shell = HullCopy::Create(*hull, Literals::NAME::SHIELD);
    shell.GetTransform().SetLocalScale(Vector3::One() * shieldSizeFactor);
    activateFX.push_back(&shell);
}

void Shield::OnEnd() {
    InstantiativePowerup::OnEnd();
    if (Car()) Car()->Hull().IncreaseArmor(-ShieldArmor);
}

}  // namespace Vrumble
