/*
 * Gives the object the ride camera's rotation each late frame, so that it stays parallel to the
 * camera's view.
 */
#include "core/graphics/FacesRideCamera.h"

#include "core/graphics/RideCamera.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(FacesRideCamera, BASES(Component))

void FacesRideCamera::OnLateFrame() {
    // While there is no current camera the object keeps its last rotation.
    if (const Camera* camera = RideCamera::Current()) GetTransform().SetRotation(camera->GetTransform().Rotation());
}

}  // namespace Vrumble
