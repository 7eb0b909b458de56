/*
 * Remembers the controller created last and keeps one list of camera types for all, made on first
 * use.
 */
#include "world/camera/CameraController.h"

#include "engine/base/FirstUse.h"
#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(CameraController, BASES(Component) FIELDS(currentCamera, target))

namespace {

// Initialised at compile time, so asking before any controller exists gives an empty handle.
constinit Handle<CameraController> newestController;

}  // namespace

Handle<CameraController> CameraController::Instance() {
    return newestController;
}

std::vector<CameraController::CamType>& CameraController::CamTypes() {
    static FirstUse<std::vector<CamType>> types;
    return types;
}

void CameraController::OnCreate() {
    newestController = this;
}

}  // namespace Vrumble
