/*
 * Sizes an image for its icon, from the sprite's own size or from the size the image has.
 */
#include "ui/framework/showables/IconOptions.h"

#include "engine/ui/SpriteImage.h"

namespace Vrumble {

DEFINE_TYPE(IconOptions, FIELDS(sizeMultiplier, resizeMode))

const IconOptions& IconOptions::Default() {
    static const IconOptions options(1, ResizeMode::MultiplyDefault);
    return options;
}

void IconOptions::Apply(SpriteImage& image) const {
    if (resizeMode == ResizeMode::SetNativeFirst) SetNativeSize_AnchorSafe(image);
    RectTransform& rect = image.GetRectTransform();
    // Multiplies the present size, so with `MultiplyDefault` repeated calls add up: 100 at 1.5
    // becomes 150, then 225.
    rect.SetSizeDelta(rect.SizeDelta() * sizeMultiplier);
}

void IconOptions::SetNativeSize_AnchorSafe(SpriteImage& image) {
    const Sprite* sprite = image.DisplayedSprite();
    if (!sprite) return;
    RectTransform& rect = image.GetRectTransform();
    const Vector2 middle = (rect.AnchorMin() + rect.AnchorMax()) / 2;
    // Only with both anchors at one point is the size delta the size itself; anchors 0 and 1 meet
    // at 0.5.
    rect.SetAnchors(middle, middle);
    rect.SetSizeDelta(sprite->Part().size / image.PixelsPerUnit());
}

}  // namespace Vrumble
