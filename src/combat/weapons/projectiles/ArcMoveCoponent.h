#pragma once

#include "combat/weapons/projectiles/IProjectileMoveComponent.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble::WeaponSystem {

/// Flies to its target point in a straight climb and a straight dive.
class ArcMoveCoponent final : public Component, public IProjectileMoveComponent {
    DECLARE_TYPE(ArcMoveCoponent)
public:
    void StartMove(Vector3 target) override;
    void Stop() override { isMoving = false; }

protected:
    void OnPhysicsStep() override;

private:
    float maxHeight = 10;  ///< m; the peak is at half of it
    float speed = 1;       ///< m/s along the straight line

    bool isMoving = false;
    Vector3 startPosition;
    Vector3 targetPosition;
    float timeToMove = 0;  ///< seconds
    float tempTime = 0;    ///< seconds of flight
};

}  // namespace Vrumble::WeaponSystem
