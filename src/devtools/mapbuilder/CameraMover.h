#pragma once

#include "core/Vrumble.h"
#include "engine/input/Key.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Flies the rig of the main camera over the ground by the keys.
class CameraMover final : public Component {
    DECLARE_TYPE(CameraMover)
protected:
    void OnFrame() override;

private:
    Key zoomIn = Key::R;
    Key zoomOut = Key::F;
    Key rotateLeft = Key::Q;
    Key rotateRight = Key::E;
    Key accelerateKey = Key::LeftShift;
    float rotateSpeed = 50;  ///< degrees a second
    float zoomSpeed = 5;     ///< degrees a second
    float minFieldOfView = 50;
    float maxFieldOfView = 120;
    float accelerateCoeff = 2;
};

}  // namespace Vrumble
