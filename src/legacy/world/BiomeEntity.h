#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Legacy {

/// A designer's note of what belongs to winter and fall in a sector. Nothing acts on it.
class BiomeEntity final : public Component {
    DECLARE_TYPE(BiomeEntity)

private:
    std::vector<Handle<SceneObject>> winterEnable;
    std::vector<Handle<SceneObject>> winterDisable;
    std::vector<Handle<SceneObject>> fallEnable;
    std::vector<Handle<SceneObject>> fallDisable;
};

}  // namespace Vrumble::Legacy
