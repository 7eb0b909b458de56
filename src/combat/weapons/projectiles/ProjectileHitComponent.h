#pragma once

#include "combat/weapons/projectiles/HitResult.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble::WeaponSystem {

class Projectile;

/// Tells when the projectile on its object has hit something, and which colliders the hit concerns.
class ProjectileHitComponent : public Component {
    DECLARE_TYPE(ProjectileHitComponent)
public:
    void Init(Projectile& owner);
    virtual void StartWork() { isWorking = true; }
    /// Ends the work with a hit at that place.
    virtual void BlowUpNow(Vector3 position);
    /// Ends the work without a hit.
    void StopWork();

    Event<const HitResult&>& Hit() { return hit; }
    Event<>& WorkEnded() { return workEnded; }

protected:
    ProjectileHitComponent() = default;

    bool IsWorking() const { return isWorking; }

    HitResult hitResult;

private:
    bool isWorking = false;
    Event<const HitResult&> hit;
    Event<> workEnded;
};

}  // namespace Vrumble::WeaponSystem
