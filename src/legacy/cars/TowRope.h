#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

/// Pulls the body of its object after a hook.
class TowRope final : public Component {
    DECLARE_TYPE(TowRope)

protected:
    void OnPhysicsStep() override;

private:
    Handle<Transform> hook;
    float length = 5;      ///< m up to which it hangs slack
    float stiffness = 25;  ///< m/s² for each metre beyond that
};

}  // namespace Vrumble::Legacy
