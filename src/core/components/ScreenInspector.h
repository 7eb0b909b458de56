#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/graphics/Texture.h"
#include "engine/math/Color.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Notes how a phone's screen is cut out, for the tools that build scenes.
class ScreenInspector final : public Component {
    DECLARE_TYPE(ScreenInspector)
public:
    enum class Types { Notch, Rounded };

    bool show = false;
    bool mirrored = false;
    Color color = Color::Black();
    Types type = Types::Notch;
    std::vector<Handle<Texture>> textures;
};

}  // namespace Vrumble
