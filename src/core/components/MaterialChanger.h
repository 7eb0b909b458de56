#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/graphics/Material.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class SceneObject;
}

namespace Vrumble {

/// Notes which objects shall wear which material, for the tools that build scenes.
class MaterialChanger final : public Component {
    DECLARE_TYPE(MaterialChanger)
public:
    std::vector<Handle<SceneObject>> objects;
    Handle<Material> materialToSet;
};

}  // namespace Vrumble
