#pragma once

#include <string>
#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"
#include "ui/framework/showables/IShowable.h"

namespace Engine {
class AudioSource;
class Body;
class Collider;
class Sprite;
class Transform;
}  // namespace Engine

namespace Vrumble::WeaponSystem {

/// The model of a weapon on a car.
class WeaponView : public Component, public IShowable {
    DECLARE_TYPE(WeaponView)
public:
    /// N·s that throw a removed weapon off its car.
    static constexpr float REMOVE_FORCE = 17;

    /// The name of the weapon's template.
    std::string Info() const override;
    Sprite* GetIcon() const override { return icon; }

    /// Where attacks start, and which way they go.
    virtual Transform& AttackOrigin() const { return GetTransform(); }
    /// The body of the car that it is mounted on; null without one.
    Body* Carrier() const;

    /// Called when the weapon has been mounted.
    virtual void Init() {}
    virtual void Attack() {}
    virtual void Reload() {}
    /// Lets the weapon fall off, which takes half a second. Its object is gone after ten.
    virtual void Remove();

protected:
    WeaponView() = default;

    Handle<Body> rigidbody;  ///< kinematic while it is mounted

private:
    void FallOff();

    Handle<Sprite> icon;
    std::vector<Handle<Collider>> removeEffectColliders;  ///< switched on when it falls off
    Handle<AudioSource> removeSound;
};

}  // namespace Vrumble::WeaponSystem
