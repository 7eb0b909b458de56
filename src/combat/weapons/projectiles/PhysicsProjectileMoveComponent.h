#pragma once

#include "combat/weapons/projectiles/IProjectileMoveComponent.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble::WeaponSystem {

/// Throws the body of its object forward and leaves the rest to physics.
class PhysicsProjectileMoveComponent final : public Component, public IProjectileMoveComponent {
    DECLARE_TYPE(PhysicsProjectileMoveComponent)
public:
    void StartMove(Vector3) override;
    void Stop() override;

private:
    float force = 100;  ///< N·s
};

}  // namespace Vrumble::WeaponSystem
