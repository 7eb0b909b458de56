/*
 * Draws a sprite, or a plain box when there is none, and tells the layout the sprite's natural
 * size. A straight fill cuts the same share from the rectangle and from the texture, so the
 * picture is uncovered and not squashed; a clockwise one is handed to the pen as a sector. A
 * sprite with borders goes to DrawSliced, which covers the full rectangle in up to nine pieces.
 */
#include "engine/ui/SpriteImage.h"

#include <array>

#include "engine/math/Numbers.h"
#include "engine/ui/drawing/UiPen.h"

namespace Engine {
namespace {

/// The share of a rectangle that is seen.
Rect Seen(FillWay way, float amount) {
    switch (way) {
        case FillWay::FromLeft:
            return {{0, 0}, {amount, 1}};
        case FillWay::FromRight:
            // An amount of 0.25 shows the strip from 0.75 to 1.
            return {{1 - amount, 0}, {amount, 1}};
        case FillWay::FromBelow:
            return {{0, 0}, {1, amount}};
        case FillWay::FromAbove:
            return {{0, 1 - amount}, {1, amount}};
        case FillWay::Clockwise:
            // Nothing is cut off here; Draw passes the amount on as the sector.
            break;
    }
    return {{0, 0}, {1, 1}};
}

// Serves units and pixels alike, since the share is a fraction: the strip from 0.75 to 1 of 200
// begins at 150 and is 50 wide.
constexpr Rect PartOf(Rect whole, Rect share) {
    return {whole.At(share.min), Scale(whole.size, share.size)};
}

/// The largest rectangle of that shape in the middle of the other.
Rect FitInto(Rect room, Vector2 shape) {
    // An empty shape has no proportions and would lead to a division by 0.
    if (shape.x <= 0 || shape.y <= 0) return room;
    // The tighter side decides: a shape of 50 × 50 in a room of 200 × 100 is scaled by 2, not 4,
    // and leaves 50 free on the left and right.
    const float scale = std::min(room.size.x / shape.x, room.size.y / shape.y);
    const Vector2 size = shape * scale;
    return {room.Center() - size / 2, size};
}

}  // namespace

DEFINE_TYPE(SpriteImage,
            BASES(Graphic) FIELDS(sprite, keepsShape, fillAmount, fillWay) CALLS(SetFillAmount, SetNativeSize))

void SpriteImage::SetSprite(Sprite* value) {
    if (sprite == value) return;
    sprite = value;
    WishChanged();
}

void SpriteImage::SetOverrideSprite(Sprite* value) {
    if (overrideSprite == value) return;
    overrideSprite = value;
    WishChanged();
}

void SpriteImage::SetFillAmount(float value) {
    // Keeps the shares from Seen within the rectangle.
    fillAmount = Clamp01(value);
}

float SpriteImage::PixelsPerUnit() const {
    const Sprite* shown = DisplayedSprite();
    // Relative to the standard: 200 pixels per unit give 2, so a part 100 pixels wide has a native
    // width of 50.
    return shown ? shown->PixelsPerUnit() / Sprite::StandardPixelsPerUnit : 1;
}

Vector2 SpriteImage::NativeSize() const {
    const Sprite* shown = DisplayedSprite();
    return shown ? shown->Part().size / PixelsPerUnit() : Vector2();
}

void SpriteImage::SetNativeSize() {
    // Without a sprite the native size is 0, which would make the object vanish.
    if (DisplayedSprite()) GetRectTransform().SetSize(NativeSize());
}

std::optional<LayoutWish> SpriteImage::Wish(Axis axis) const {
    if (!DisplayedSprite()) return std::nullopt;
    return LayoutWish(0, Along(axis, NativeSize()), 0);
}

void SpriteImage::Draw(UiPen& pen) const {
    Rect rect = GetRectTransform().GetRect();
    const float sector = fillWay == FillWay::Clockwise ? fillAmount : 1;
    const Rect seen = Seen(fillWay, fillAmount);
    const Sprite* shown = DisplayedSprite();
    if (!shown || !shown->GetTexture()) {
        pen.DrawBox({.rect = PartOf(rect, seen), .top = ShownColor(), .bottom = ShownColor(), .sector = sector});
        return;
    }
    const Padding& border = shown->Border();
    if (border.Both(Axis::Horizontal) + border.Both(Axis::Vertical) > 0) return DrawSliced(pen, *shown);
    if (keepsShape) rect = FitInto(rect, shown->Part().size);
    pen.DrawPicture({.texture = shown->GetTexture(),
                     .rect = PartOf(rect, seen),
                     .part = PartOf(shown->Part(), seen),
                     .color = ShownColor(),
                     .sector = sector});
}

// Cuts the sprite and the rectangle by the same four lines on each axis, then draws piece by
// piece. The corners keep their proportions, the sides stretch one way and the middle both ways.
void SpriteImage::DrawSliced(UiPen& pen, const Sprite& shown) const {
    const Rect rect = GetRectTransform().GetRect();
    const Rect part = shown.Part();
    const Padding& border = shown.Border();
    // A rectangle smaller than the borders squeezes them.
    const float scale = std::min({1 / PixelsPerUnit(), rect.size.x / std::max(1.f, border.Both(Axis::Horizontal)),
                                  rect.size.y / std::max(1.f, border.Both(Axis::Vertical))});
    // One scale serves both axes, so that squeezed corners keep their shape. Borders of 20 and 20
    // in a width of 30 give at most 0.75, hence 15 each and no middle. The lower bound of 1 avoids
    // dividing by 0 on an axis without borders.
    const std::array<float, 4> fromX{part.min.x, part.min.x + border.left, part.Max().x - border.right, part.Max().x};
    const std::array<float, 4> fromY{part.min.y, part.min.y + border.bottom, part.Max().y - border.top, part.Max().y};
    const std::array<float, 4> toX{rect.min.x, rect.min.x + border.left * scale, rect.Max().x - border.right * scale,
                                   rect.Max().x};
    const std::array<float, 4> toY{rect.min.y, rect.min.y + border.bottom * scale, rect.Max().y - border.top * scale,
                                   rect.Max().y};
    for (std::size_t x = 0; x < 3; ++x) {
        for (std::size_t y = 0; y < 3; ++y) {
            const Rect to = Rect::Between({toX[x], toY[y]}, {toX[x + 1], toY[y + 1]});
            // Pieces vanish where a border is 0 or squeezed borders meet.
            if (to.size.x <= 0 || to.size.y <= 0) continue;
            pen.DrawPicture({.texture = shown.GetTexture(),
                             .rect = to,
                             .part = Rect::Between({fromX[x], fromY[y]}, {fromX[x + 1], fromY[y + 1]}),
                             .color = ShownColor()});
        }
    }
}

}  // namespace Engine
