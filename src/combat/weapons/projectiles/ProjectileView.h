#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Particles;
}

namespace Vrumble::WeaponSystem {

struct HitResult;

/// What is seen of a projectile's hit and end.
class ProjectileView : public Component {
    DECLARE_TYPE(ProjectileView)
public:
    virtual void OnHit(const HitResult& result) = 0;
    /// The projectile is about to be destroyed.
    virtual void OnWorkEnded() {}

protected:
    ProjectileView() = default;
};

/// Leaves a burst of particles where the projectile hit, and its trail in the air.
class SimpleProjectileView final : public ProjectileView {
    DECLARE_TYPE(SimpleProjectileView)
public:
    void OnHit(const HitResult& result) override;
    void OnWorkEnded() override;

private:
    Handle<Particles> hitEffect;  ///< on a child object; may be missing
    Handle<Particles> trail;      ///< on a child object; may be missing
};

}  // namespace Vrumble::WeaponSystem
