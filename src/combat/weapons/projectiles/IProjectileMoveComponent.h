#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"

namespace Vrumble::WeaponSystem {

/// Carries the projectile on its object.
class IProjectileMoveComponent {
public:
    virtual ~IProjectileMoveComponent() = default;

    virtual void StartMove(Vector3 targetPosition) = 0;
    virtual void Stop() = 0;
    virtual void OnHit() { Stop(); }
};

}  // namespace Vrumble::WeaponSystem
