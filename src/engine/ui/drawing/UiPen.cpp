#include "engine/ui/drawing/UiPen.h"

#include <algorithm>
#include <cmath>

#include "engine/graphics/RenderTexture.h"
#include "engine/math/Numbers.h"
#include "engine/ui/drawing/GlyphAtlas.h"

namespace Engine {
namespace {

/// In the order of `UiQuad::radii`.
std::array<float, 4> Radii(float radius, PanelSide square) {
    std::array<float, 4> radii{radius, radius, radius, radius};
    if (square == PanelSide::Top) radii[0] = radii[2] = 0;
    if (square == PanelSide::Bottom) radii[1] = radii[3] = 0;
    if (square == PanelSide::Right) radii[0] = radii[1] = 0;
    if (square == PanelSide::Left) radii[2] = radii[3] = 0;
    return radii;
}

constexpr bool SameClip(const Rect& a, const Rect& b) {
    return a.min.x == b.min.x && a.min.y == b.min.y && a.size.x == b.size.x && a.size.y == b.size.y;
}

}  // namespace

void UiPen::Clear() {
    quads.clear();
    batches.clear();
}

void UiPen::MoveTo(const FlatPlace& newPlace, Rect newClip, Color newTint, float newPixelsPerUnit,
                   bool isPlaneOfPixels) {
    place = newPlace;
    clip = newClip;
    tint = newTint;
    pixelsPerUnit = newPixelsPerUnit;
    keepsToPixels = isPlaneOfPixels && place.axisX.y == 0 && place.axisY.x == 0;
}

std::uint32_t UiPen::Pack(Color color) const {
    const auto channel = [](float value) { return static_cast<std::uint32_t>(Clamp01(value) * 255 + 0.5f); };
    return channel(color.r * tint.r) | channel(color.g * tint.g) << 8 | channel(color.b * tint.b) << 16 |
           channel(color.a * tint.a) << 24;
}

void UiPen::Add(UiQuad quad, Rect rect, const Texture* texture) {
    // Nothing is left of what is wholly transparent.
    if ((quad.top | quad.bottom) >> 24 == 0 || rect.size.x <= 0 || rect.size.y <= 0) return;
    const Vector2 corner = place.Point(rect.min);
    const Vector2 right = place.axisX * rect.size.x;
    const Vector2 up = place.axisY * rect.size.y;
    quad.corner = {corner.x, corner.y};
    quad.right = {right.x, right.y};
    quad.up = {up.x, up.y};
    quad.size = {rect.size.x, rect.size.y};

    Batch* batch = batches.empty() ? nullptr : &batches.back();
    const bool fits =
        batch && SameClip(batch->clip, clip) && (!texture || !batch->texture || texture == batch->texture);
    if (!fits) {
        batches.push_back({.clip = clip, .first = static_cast<std::uint32_t>(quads.size())});
        batch = &batches.back();
    }
    if (texture) batch->texture = texture;
    ++batch->count;
    quads.push_back(quad);
}

void UiPen::DrawBox(const Box& box) {
    const float shortSide = std::min(box.rect.size.x, box.rect.size.y);
    if (shortSide <= 0) return;
    UiQuad quad;
    quad.kind = float(UiQuad::Kind::Box);
    quad.radii = Radii(std::min(box.radius, shortSide / 2), box.square);
    quad.line = box.line;
    quad.soft = box.soft;
    quad.sector = box.sector;
    quad.top = Pack(box.top);
    quad.bottom = Pack(box.bottom);
    // Room for the edge: the softness, or a pixel that the edge covers in part.
    quad.rim = std::max(box.soft, 1 / pixelsPerUnit);
    const Vector2 rim{quad.rim, quad.rim};
    Add(quad, {box.rect.min - rim, box.rect.size + rim * 2}, nullptr);
}

void UiPen::DrawPicture(const Picture& picture) {
    const Vector2 whole{float(picture.texture->Width()), float(picture.texture->Height())};
    if (whole.x <= 0 || whole.y <= 0) return;
    UiQuad quad;
    const bool isDrawing = dynamic_cast<const RenderTexture*>(picture.texture) != nullptr;
    quad.kind = float(isDrawing ? UiQuad::Kind::Drawing : UiQuad::Kind::Picture);
    quad.part = {picture.part.min.x / whole.x, picture.part.min.y / whole.y, picture.part.Max().x / whole.x,
                 picture.part.Max().y / whole.y};
    quad.sector = picture.sector;
    quad.top = quad.bottom = Pack(picture.color);
    Add(quad, picture.rect, picture.texture);
}

void UiPen::DrawGlyph(FontWeight weight, std::uint32_t glyph, float size, Vector2 at, Color color) {
    const int pixelsHigh = std::max(1, RoundToInt(size * pixelsPerUnit));
    const GlyphAtlas::Entry& entry = glyphs.Find(weight, glyph, pixelsHigh);
    if (entry.width == 0) return;
    // Units for each pixel of the glyph's picture.
    const float scale = size / float(pixelsHigh);
    Rect rect{at + Vector2(float(entry.left), float(entry.top - entry.height)) * scale,
              Vector2(float(entry.width), float(entry.height)) * scale};
    if (keepsToPixels && place.axisX.x > 0 && place.axisY.y > 0) {
        const Vector2 corner = place.Point(rect.min);
        const Vector2 whole{std::round(corner.x), std::round(corner.y)};
        rect.min += {(whole.x - corner.x) / place.axisX.x, (whole.y - corner.y) / place.axisY.y};
    }
    UiQuad quad;
    quad.kind = float(UiQuad::Kind::Glyph);
    quad.part = entry.part;
    quad.top = quad.bottom = Pack(color);
    Add(quad, rect, nullptr);
}

}  // namespace Engine
