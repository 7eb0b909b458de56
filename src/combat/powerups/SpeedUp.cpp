/*
 * Raises armour, top speed, torque and boost at the start and reverses each by the opposite
 * operation at the end. No old values are stored, so a change that something else makes in between
 * is kept.
 */
#include "combat/powerups/SpeedUp.h"

#include "engine/physics/Body.h"
#include "vehicles/VehicleController.h"
#include "vehicles/driving/CurvedValue.h"

namespace Vrumble {

DEFINE_TYPE(SpeedUp, BASES(InstantiativePowerup))
static const PowerupRegistration<SpeedUp> speedUpRegistration;

void SpeedUp::OnStart() {
    Car()->Hull().IncreaseArmor(armor);
    VehicleEngine& engine = Car()->GetEngine();
    // A top speed of 40 becomes 52, and dividing by 1.3 at the end leads back to 40. The
    // multipliers are read again then, so they must stay the same while it runs, and not be zero.
    engine.SetMaxSpeed(engine.MaxSpeed() * MaxSpeedMultiplier);
    if (CurvedValue* torque = engine.TorqueCurve()) torque->maxValue *= TorqueMultiplier;
    if (CurvedValue* boost = engine.BoostCurve()) boost->maxValue *= BoostMultiplier;
    CreateFX(Car()->GetBody()->GetTransform());
}

void SpeedUp::OnEnd() {
    InstantiativePowerup::OnEnd();
    // The car can be gone by the end; the base class still has to finish first.
    if (!Car()) return;
    Car()->Hull().IncreaseArmor(-armor);
    VehicleEngine& engine = Car()->GetEngine();
    engine.SetMaxSpeed(engine.MaxSpeed() / MaxSpeedMultiplier);
    if (CurvedValue* torque = engine.TorqueCurve()) torque->maxValue /= TorqueMultiplier;
    if (CurvedValue* boost = engine.BoostCurve()) boost->maxValue /= BoostMultiplier;
}

}  // namespace Vrumble
