#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Camera;
class RenderTexture;
class SceneObject;
}  // namespace Engine

namespace Vrumble {

/// A stage far from everything, where a camera takes the picture of a sector.
class SectorPreviewer final : public Component {
    DECLARE_TYPE(SectorPreviewer)
public:
    /// Makes the picture as large as the reference.
    void Init(const RenderTexture& reference);
    /// Null before `Init`.
    RenderTexture* GetTexture() const;

    /// Puts a copy on the stage, beside what is there, and takes the picture.
    void CreateView(const SceneObject& source);
    bool HasView() const { return currentView; }
    /// Takes the last copy away.
    void Disable();

protected:
    void OnDestroy() override;

private:
    Handle<Camera> renderCam;  ///< switched off: sectors stand still, so one picture is enough

    Handle<RenderTexture> texture;
    Handle<SceneObject> currentView;
};

}  // namespace Vrumble
