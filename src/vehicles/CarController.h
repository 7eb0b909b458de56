#pragma once

#include "vehicles/VehicleController.h"
#include "vehicles/physics/WheeledVehiclePhysicalModel.h"

namespace Vrumble {

/// A vehicle on wheels.
class CarController : public VehicleController {
    DECLARE_TYPE(CarController)
public:
    /// Null when it is gone.
    WheeledVehiclePhysicalModel* WheeledModel() const { return Get<WheeledVehiclePhysicalModel>(); }
};

/// Every car of a ride. Hits go to its hull without a notice of its own.
class SimpleCarController final : public CarController {
    DECLARE_TYPE(SimpleCarController)
public:
    DamageResult TakeDamage(const Damage& damage) override { return Hull().TakeDamage(damage); }

    /// A measure of a collision that leaves the mode's damage profile aside.
    static float CalculateDamage(const Collision& collision) {
        return GetDamageFromImpulse(collision.impulse.Length());
    }
    static float GetDamageFromImpulse(float impulse) { return impulse / 100; }
};

}  // namespace Vrumble
