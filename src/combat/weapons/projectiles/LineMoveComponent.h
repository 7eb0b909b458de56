#pragma once

#include "combat/weapons/projectiles/IProjectileMoveComponent.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble::WeaponSystem {

/// Flies straight ahead, ever faster: each physics step takes it `speed` times its seconds of flight further.
class LineMoveComponent final : public Component, public IProjectileMoveComponent {
    DECLARE_TYPE(LineMoveComponent)
public:
    void StartMove(Vector3) override;
    void Stop() override { isMoving = false; }
    void OnHit() override;

protected:
    void OnPhysicsStep() override;

private:
    float speed = 10;       ///< m a step after one second
    bool useRange = false;  ///< flies on through its hits, until a step takes it `range` further
    float range = 50;       ///< m
    bool useBallistics = false;
    float gravityCoeff = 9.8f;  ///< m down a step after one second

    bool isMoving = false;
    float time = 0;  ///< seconds of flight
};

}  // namespace Vrumble::WeaponSystem
