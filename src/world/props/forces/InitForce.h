#pragma once

#include "core/Vrumble.h"
#include "engine/physics/Body.h"
#include "engine/scene/Handle.h"

namespace Vrumble::ObsoleteStuff {

/// Gives a body its first push whenever it is activated.
class InitForce final : public Component {
    DECLARE_TYPE(InitForce)
protected:
    void OnEnable() override;

private:
    Handle<Body> rigid;
    bool local = false;  ///< along the object's own axes, else the world's
    bool addForce = false;
    Vector3 force;  ///< newtons a kilogram
    bool addVelocity = false;
    Vector3 velocity;  ///< m/s
    bool addAngularVelocity = false;
    float maxVelocity = 0;  ///< radians a second, about any axis
};

}  // namespace Vrumble::ObsoleteStuff
