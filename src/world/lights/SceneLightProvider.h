#pragma once

#include "core/Vrumble.h"
#include "engine/graphics/Light.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Knows the scene's main light.
class SceneLightProvider final : public Component {
    DECLARE_TYPE(SceneLightProvider)
public:
    /// The one created last; empty once it is gone.
    static Handle<SceneLightProvider> Instance();
    static bool IsExist() { return Instance(); }

    Light* SceneLight() const { return sceneLight; }
    /// The light of the newest provider. Null where the scene has no light.
    static Light* CurrentLight() { return IsExist() ? Instance()->SceneLight() : nullptr; }

protected:
    void OnCreate() override;

private:
    Handle<Light> sceneLight;
};

}  // namespace Vrumble
