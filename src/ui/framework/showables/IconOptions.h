#pragma once

#include "core/Vrumble.h"
#include "engine/types/Reflect.h"

namespace Engine {
class SpriteImage;
}

namespace Vrumble {

enum class ResizeMode {
    SetNativeFirst,   ///< from the sprite's own size
    MultiplyDefault,  ///< from the size that the image has
};
ENUM_NAMES(ResizeMode, SetNativeFirst, MultiplyDefault)

/// How large an image becomes when an icon is put into it.
class IconOptions {
    DECLARE_RECORD(IconOptions)

public:
    IconOptions() = default;
    IconOptions(float sizeMultiplier, ResizeMode resizeMode) : sizeMultiplier(sizeMultiplier), resizeMode(resizeMode) {}

    /// The options of icons that nobody has chosen a size for: the image stays as it is.
    static const IconOptions& Default();

    void Apply(SpriteImage& image) const;
    /// Makes the image as large as its sprite, whatever its parent's size: anchors that are apart meet in their middle.
    static void SetNativeSize_AnchorSafe(SpriteImage& image);

    float sizeMultiplier = 1;
    ResizeMode resizeMode = ResizeMode::SetNativeFirst;
};

}  // namespace Vrumble
