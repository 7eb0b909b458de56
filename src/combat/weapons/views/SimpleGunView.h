#pragma once

#include "combat/weapons/views/WeaponView.h"
#include "engine/scene/Handle.h"

namespace Engine {
class AudioSource;
class Particles;
class Transform;
}  // namespace Engine

namespace Vrumble::WeaponSystem {

/// The model of a gun. It flashes and sounds at each shot.
class SimpleGunView final : public WeaponView {
    DECLARE_TYPE(SimpleGunView)
public:
    Transform& AttackOrigin() const override { return attackOrigin ? *attackOrigin : GetTransform(); }
    void Attack() override;

private:
    Handle<Transform> attackOrigin;  ///< the muzzle
    Handle<Particles> muzzleEffect;  ///< plays together with the particles below it
    Handle<AudioSource> audioSource;
};

}  // namespace Vrumble::WeaponSystem
