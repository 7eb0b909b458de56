#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class RawImage;
class Text;
class Texture;
}  // namespace Engine

namespace Vrumble {

/// One picture in the menu of sectors, with the sector's name.
class PreviewIcon final : public Component {
    DECLARE_TYPE(PreviewIcon)
public:
    void Show(Texture* picture, const std::string& name) const;

private:
    Handle<RawImage> image;
    Handle<Text> label;  ///< may be missing
};

}  // namespace Vrumble
