#pragma once

#include "engine/ui/Graphic.h"
#include "engine/ui/Sprite.h"

namespace Engine {

/// How a picture that isn't full is cut off.
enum class FillWay {
    FromLeft,
    FromRight,
    FromBelow,
    FromAbove,
    Clockwise,  ///< around the middle, from the top
};
ENUM_NAMES(FillWay, FromLeft, FromRight, FromBelow, FromAbove, Clockwise)

/// Shows a sprite; without one, a plain rectangle.
class SpriteImage final : public Graphic {
    DECLARE_TYPE(SpriteImage)
public:
    Sprite* GetSprite() const { return sprite; }
    void SetSprite(Sprite* value);
    /// Shown in place of the sprite until it is set to null.
    Sprite* OverrideSprite() const { return overrideSprite; }
    void SetOverrideSprite(Sprite* value);
    Sprite* DisplayedSprite() const { return overrideSprite ? overrideSprite.Get() : sprite.Get(); }

    /// The part of it that is seen, from 0 to 1.
    float FillAmount() const { return fillAmount; }
    void SetFillAmount(float value);
    FillWay GetFillWay() const { return fillWay; }
    void SetFillWay(FillWay value) { fillWay = value; }

    /// Pixels of the sprite for each unit of the canvas.
    float PixelsPerUnit() const;
    /// Makes the image as large as its sprite.
    void SetNativeSize();

    std::optional<LayoutWish> Wish(Axis axis) const override;
    void Draw(UiPen& pen) const override;

private:
    Vector2 NativeSize() const;
    void DrawSliced(UiPen& pen, const Sprite& shown) const;

    Handle<Sprite> sprite;
    Handle<Sprite> overrideSprite;
    bool keepsShape = false;  ///< fits the sprite into the rectangle without stretching it
    float fillAmount = 1;
    FillWay fillWay = FillWay::FromLeft;
};

}  // namespace Engine
