#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Lets the parts of a thing fall, or holds them in the air as if they were painted there.
class PhysicsSwitcher final : public Component {
    DECLARE_TYPE(PhysicsSwitcher)
public:
    /// The solid colliders are on while the bodies aren't kinematic. Without bodies, the colliders stay as they are.
    void SwitchState(bool isKinematic);
    /// Toggles between kinematic and free.
    void SwitchState() { SwitchState(!_isKinematic); }

protected:
    void OnEnable() override { SwitchState(defaultKinematicState); }

private:
    bool defaultKinematicState = true;
    std::vector<Handle<Body>> rigidbodies;
    std::vector<Handle<Collider>> colliders;

    bool _isKinematic = true;
};

}  // namespace Vrumble
