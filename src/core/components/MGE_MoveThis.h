#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Moves its object evenly. Each copy goes its own way.
class MGE_MoveThis final : public Component {
    DECLARE_TYPE(MGE_MoveThis)

protected:
    void OnStart() override;
    void OnFrame() override;

private:
    // Metres a second along each axis, and by how much that differs from copy to copy.
    float x_speed = 0;
    float x_rnd = 0;
    float y_speed = 0;
    float y_rnd = 0;
    float z_speed = 0;
    float z_rnd = 0;
    bool localMovement = true;  ///< along the object's own axes, else the world's

    Vector3 actual;
};

}  // namespace Vrumble
