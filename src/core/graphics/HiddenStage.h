#pragma once

#include "core/Vrumble.h"
#include "engine/events/Disposable.h"
#include "engine/scene/Handle.h"

namespace Engine {
class RenderTexture;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

/// A small scene of its own for a picture of something: far from everything, and under its own sun alone. While there
/// is one, the open scenes lie in the dark, so make, draw and end it in one go.
class HiddenStage {
public:
    /// Copies the template, which has a camera in it.
    explicit HiddenStage(const SceneObject& scenery);
    HiddenStage(const HiddenStage&) = delete;

    /// What is put into it comes into the picture.
    SceneObject& Scene() const { return *scene; }
    /// What the camera sees. False without a display.
    bool Draw(RenderTexture& texture) const;

private:
    Handle<SceneObject> scene;
    DisposableSet changes;  ///< undoes what was changed for the stage
};

}  // namespace Vrumble
