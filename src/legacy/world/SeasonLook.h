#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

/// Shows what the generator's numbers "_Snow" and "_Dust" say, and takes it back with the scene.
class SeasonLook final : public Component {
    DECLARE_TYPE(SeasonLook)

protected:
    void OnFrame() override;
    void OnDestroy() override;

private:
    float snowCover = 0.35f;  ///< how white the tops of things get, from 0 to 1
    Handle<SceneObject> clearAir;
    Handle<SceneObject> dustyAir;
};

}  // namespace Vrumble::Legacy
