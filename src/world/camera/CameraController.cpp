#include "world/camera/CameraController.h"

#include "engine/scene/Transform.h"

namespace Vrumble {

DEFINE_TYPE(CameraController, BASES(Component) FIELDS(currentCamera, target))

namespace {

constinit Handle<CameraController> instance;

}  // namespace

Handle<CameraController> CameraController::Instance() {
    return instance;
}

void CameraController::OnCreate() {
    instance = this;
}

}  // namespace Vrumble
