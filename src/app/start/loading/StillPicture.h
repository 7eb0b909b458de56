#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class RenderTexture;
}

namespace Vrumble {

/// Fills the RawImage of its object with what the camera in a template sees. It is drawn once for each size that the
/// rectangle takes, and then costs no more than any picture.
class StillPicture final : public Component {
public:
    DECLARE_TYPE(StillPicture)

protected:
    void OnStart() override;
    void OnDestroy() override;

private:
    void Draw();

    Handle<SceneObject> scenery;  ///< the template
    Handle<RenderTexture> picture;
};

}  // namespace Vrumble
