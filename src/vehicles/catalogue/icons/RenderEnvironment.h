#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Camera;
}  // namespace Engine

namespace Vrumble {

/// The small scene in which a car is photographed: a camera, a place for the car, and scenery. It sits on the root of
/// a template, of which each picture has a copy.
class RenderEnvironment final : public Component {
    DECLARE_TYPE(RenderEnvironment)
public:
    /// Null for one that borrows its camera.
    Camera* CameraForRender() const;
    Transform& CameraPosition() const;
    Transform& ObjectPosition() const;

    /// Switches the scenery.
    void SetActive(bool value) const;
    /// Puts a copy of the model into the scene, and returns it.
    SceneObject& PlaceObject(const SceneObject& model, Vector3 localPosition = {}) const;
    /// Gives the environment a copy of that camera, at its own camera position.
    void ApplyCamera(const Camera& source) const;
    /// Moves the camera sideways and opens it until the model just fills the picture, unless `fitsModel` is off.
    void Fit(const SceneObject& model) const;

private:
    Handle<Transform> cameraPosition;     ///< its own place when none is set
    Handle<Transform> objectPosition;     ///< its own place when none is set
    Handle<SceneObject> environmentRoot;  ///< the scenery, if there is any
    bool fitsModel = true;
    float margin = 0.05f;  ///< of the picture, left free at each side of a model that is fitted
};

}  // namespace Vrumble
