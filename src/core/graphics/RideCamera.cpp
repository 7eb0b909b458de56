/*
 * Keeps one camera handle for the whole program, initialized at compile time and empty until
 * `SetCurrent`.
 */
#include "core/graphics/RideCamera.h"

#include "engine/graphics/Camera.h"

namespace Vrumble {
namespace {

constinit Handle<Camera> current;

}  // namespace

Handle<Camera> RideCamera::Current() {
    return current;
}

void RideCamera::SetCurrent(Camera* camera) {
    current = camera;
}

}  // namespace Vrumble
