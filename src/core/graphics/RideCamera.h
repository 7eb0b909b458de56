#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Camera;
}

namespace Vrumble {

/// The camera that shows the ride. The rig that carries it names it here; it is gone with the rig's scene.
class RideCamera {
public:
    /// Empty while there is no ride.
    static Handle<Camera> Current();
    static void SetCurrent(Camera* camera);
};

}  // namespace Vrumble
