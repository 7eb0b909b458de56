#pragma once

#include "combat/powerups/CarPowerup.h"
#include "combat/powerups/InstantiativePowerup.h"

namespace Engine {
class Transform;
}  // namespace Engine

namespace Vrumble {

/// Leaves a decoy where the car is, and the police go for that. It works only for the car that they chase, and only
/// abilities grant it.
class Clone final : public CarPowerup<InstantiativePowerup> {
    DECLARE_TYPE(Clone)
public:
    Clone() : CarPowerup(3) {}

protected:
    void OnStart() override;
    void OnEnd() override;

private:
    Handle<Transform> decoy;
};

}  // namespace Vrumble
