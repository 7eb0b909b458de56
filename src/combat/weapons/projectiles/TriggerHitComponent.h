#pragma once

#include <optional>

#include "combat/weapons/projectiles/ProjectileHitComponent.h"
#include "engine/math/Vector3.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/physics/RayHit.h"

namespace Engine {
class Collider;
}

namespace Vrumble::WeaponSystem {

/// Hits each solid collider that enters the trigger of its object, and goes on.
class TriggerHitComponent final : public ProjectileHitComponent, public ITriggerReceiver {
    DECLARE_TYPE(TriggerHitComponent)
public:
    void StartWork() override;
    /// Ends the work without a hit.
    void BlowUpNow(Vector3) override { StopWork(); }

private:
    void LookBack();
    void OnTriggerEnter(Collider& other) override;

    bool stopsAtObstacles = false;  ///< ends at houses and the ground, which its trigger would fly through

    Vector3 lastPosition;
    std::optional<RayHit> obstacle;  ///< reached in the last physics step
};

}  // namespace Vrumble::WeaponSystem
