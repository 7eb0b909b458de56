#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/graphics/Camera.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Names the camera that a scene looks through, where there can be several.
class CameraController final : public Component {
    DECLARE_TYPE(CameraController)
public:
    /// A way to show things, which reads from its controller what it works with.
    class CamType {
    public:
        void Init(CameraController& context) { controller = &context; }
        Transform* Target() const { return controller ? &controller->GetTransform() : nullptr; }
        Camera* Cam() const { return controller ? controller->CurrentCamera() : nullptr; }

    private:
        Handle<CameraController> controller;
    };

    static Handle<CameraController> Instance();
    /// The camera types that can be chosen.
    static std::vector<CamType>& CamTypes();

    const CamType& CurrentType() const { return currentType; }
    void SetCurrentType(CamType value) { currentType = value; }
    Camera* CurrentCamera() const { return currentCamera; }
    void SetCurrentCamera(Camera* value) { currentCamera = value; }
    Transform* Target() const { return target; }
    void SetTarget(Transform* value) { target = value; }

protected:
    void OnCreate() override;

private:
    CamType currentType;
    Handle<Camera> currentCamera;
    Handle<Transform> target;
};

}  // namespace Vrumble
