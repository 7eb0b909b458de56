#pragma once

#include "engine/assets/Asset.h"
#include "engine/graphics/MaterialValues.h"

namespace Engine {

/// What renderers wear, shared by all that name it.
class Material final : public Asset, public MaterialValues {
    DECLARE_TYPE(Material)
public:
    Material() { SetColor(Color::White()); }

private:
    friend class Renderer;
    bool isOwn = false;  ///< a renderer's copy, which ends with it
};

}  // namespace Engine
