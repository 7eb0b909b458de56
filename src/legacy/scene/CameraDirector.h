#pragma once

#include "core/Vrumble.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

class Car_old;

/// Sits beside the `CameraScript` of the first game. It hands the rig each new car of the player, brings the camera
/// close while a car is chosen, and afterwards restores the view from above.
class CameraDirector final : public Component {
    DECLARE_TYPE(CameraDirector)

protected:
    void OnCreate() override;
    void OnFrame() override;

private:
    void OnGameStateChanged();

    Handle<Car_old> followed;
    Quaternion usualRotation;  ///< of the rig
    Vector3 usualEye;          ///< the camera's place in it
    bool isClose = false;
};

}  // namespace Vrumble::Legacy
