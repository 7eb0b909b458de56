/*
 * Draws the whole texture stretched over the object's rectangle in the shown colour, or a plain
 * box of that colour while there is no texture.
 */
#include "engine/ui/RawImage.h"

#include "engine/ui/drawing/UiPen.h"

namespace Engine {

DEFINE_TYPE(RawImage, BASES(Graphic) FIELDS(texture))

void RawImage::Draw(UiPen& pen) const {
    const Rect rect = GetRectTransform().GetRect();
    if (!texture) return pen.DrawBox({.rect = rect, .top = ShownColor(), .bottom = ShownColor()});
    pen.DrawPicture({.texture = texture,
                     .rect = rect,
                     .part = {{}, {float(texture->Width()), float(texture->Height())}},
                     .color = ShownColor()});
}

}  // namespace Engine
