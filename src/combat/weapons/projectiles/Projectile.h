#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/events/Event.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::WeaponSystem {

struct HitResult;
class IProjectileMoveComponent;
class ProjectileHitComponent;
class ProjectileView;

/// What a weapon launches. The components beside it carry it and tell when it hits; its launcher deals the damage and
/// destroys it when its work has ended.
class Projectile : public Component {
    DECLARE_TYPE(Projectile)
public:
    /// Seconds after which one blows up that has hit nothing.
    static constexpr float TIME_TO_AUTODESTROY = 7;

    /// What a template lacks; "" when nothing does.
    virtual std::string FindFault() const;

    void Init();
    /// Only a projectile with an arc flies to the point; all others go where they face.
    virtual void Launch(Vector3 targetPoint);
    virtual void BlowUpNow();
    void Stop();

    Event<const HitResult&>& Hit() { return hit; }
    /// Raised once. No hit follows it.
    Event<Projectile&>& WorkEnded() { return workEnded; }

protected:
    Projectile() = default;

    virtual void OnHit(const HitResult& result);
    void SetAutoDestroy(float seconds);
    void EndWork();
    bool HasEnded() const { return hasEnded; }

    Handle<ProjectileView> view;  ///< may be missing

private:
    Handle<IProjectileMoveComponent> moveComponent;  ///< none for what lies where it is put
    Handle<ProjectileHitComponent> hitComponent;
    Disposable destroyTimer;
    bool hasEnded = false;
    Event<const HitResult&> hit;
    Event<Projectile&> workEnded;
};

/// A shell, rocket or grenade.
class SimpleProjectile final : public Projectile {
    DECLARE_TYPE(SimpleProjectile)
public:
    std::string FindFault() const override;
};

}  // namespace Vrumble::WeaponSystem
