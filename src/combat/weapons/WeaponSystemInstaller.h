#pragma once

#include <vector>

#include "combat/weapons/TargetSeeker.h"
#include "engine/scene/Handle.h"
#include "vehicles/physics/WeaponCarrier.h"

namespace Engine {
class Body;
}

namespace Vrumble {

class VehicleController;

/// Carries a car's weapons. There are none yet: it keeps what they will go by.
class WeaponSystemInstaller final : public WeaponCarrier {
    DECLARE_TYPE(WeaponSystemInstaller)
public:
    /// Null for a vehicle that carries no weapons.
    static WeaponSystemInstaller* Of(const VehicleController& car);

    /// No weapon of this car hurts that body.
    void DontAttack(Body& body);
    /// No weapon of this car hurts the car itself.
    void ExcludeSelf();
    const std::vector<Handle<Body>>& Excluded() const { return excluded; }

    const TargetSeeker& GetTargetSeeker() const { return targetSeeker; }
    void SetTargetSeeker(TargetSeeker value) { targetSeeker = std::move(value); }

    void Dispose() override {}

private:
    TargetSeeker targetSeeker = TargetSeeker::AllPlayingTargetSeeker();
    std::vector<Handle<Body>> excluded;
};

}  // namespace Vrumble
