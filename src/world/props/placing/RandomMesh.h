#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/graphics/Shape.h"
#include "engine/scene/Handle.h"

namespace Vrumble::Common {

/// Looks like any of several things each time it is activated.
class RandomMesh final : public Component {
    DECLARE_TYPE(RandomMesh)
protected:
    void OnEnable() override;

private:
    Handle<Shape> meshFilter;  ///< what shows it
    std::vector<Handle<Mesh>> meshes;
};

}  // namespace Vrumble::Common
