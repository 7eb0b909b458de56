#pragma once

#include "combat/weapons/projectiles/ProjectileHitComponent.h"
#include "engine/math/Vector3.h"
#include "engine/physics/ICollisionReceiver.h"

namespace Engine {
struct Collision;
}

namespace Vrumble::WeaponSystem {

/// Hits once, when its body bumps into anything: all that the targets detector beside it finds.
class CollisionHitComponent final : public ProjectileHitComponent, public ICollisionReceiver {
    DECLARE_TYPE(CollisionHitComponent)
public:
    void BlowUpNow(Vector3 position) override;

private:
    void OnCollisionEnter(const Collision& collision) override;
};

}  // namespace Vrumble::WeaponSystem
