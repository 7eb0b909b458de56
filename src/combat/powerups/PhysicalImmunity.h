#pragma once

#include "combat/powerups/CarPowerup.h"

namespace Engine {
class Body;
}  // namespace Engine

namespace Vrumble {

/// No blast or force field moves the car, and it has more armour. Only abilities grant it.
class PhysicalImmunity final : public CarPowerup<> {
    DECLARE_TYPE(PhysicalImmunity)
public:
    PhysicalImmunity() : CarPowerup(5) {}

    float ArmorIncrease = 1;

protected:
    void OnStart() override;
    void OnEnd() override;

private:
    Handle<Body> immune;  ///< empty unless the start has changed the car
};

}  // namespace Vrumble
