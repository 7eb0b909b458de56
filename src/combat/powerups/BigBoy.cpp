/*
 * Adds armour, mass and scale to a car at the start and takes all three back at the end.
 */
#include "combat/powerups/BigBoy.h"

#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(BigBoy, BASES(Powerup))
static const PowerupRegistration<BigBoy> bigBoyRegistration;

void BigBoy::OnStart() {
    Body& body = *Car()->GetBody();
    Car()->Hull().IncreaseArmor(armor);
    // The factor is 2 * 2 * 2 = 8: a mass of 1000 becomes 8000, and OnEnd divides by the same 8.
    body.SetMass(body.Mass() * MassFactor);
    if (!baseScale) baseScale = body.GetTransform().LocalScale();
    body.GetTransform().SetLocalScale(*baseScale * scaleFactor);
}

void BigBoy::OnEnd() {
    Body* body = Car() ? Car()->GetBody() : nullptr;
    if (!body) return;
    body->GetTransform().SetLocalScale(*baseScale);
    Car()->Hull().IncreaseArmor(-armor);
    body->SetMass(body->Mass() / MassFactor);
}

}  // namespace Vrumble
