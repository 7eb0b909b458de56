#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

/// Is turned the same way in the world, however the thing is turned that it belongs to.
class FixedRotation final : public Component {
    DECLARE_TYPE(FixedRotation)
protected:
    void OnCreate() override { GetTransform().SetRotation(Quaternion::Euler(rotation)); }

private:
    Vector3 rotation;  ///< degrees
};

}  // namespace Vrumble
