/*
 * Turns boxes, pictures and glyphs into corners, four for each quad, and groups successive quads
 * that can be drawn alike into batches. `MoveTo` sets the place, clip, tint and scale that later
 * draw calls read, so it has to come before them. `DrawBox` splits its box into parts, and these,
 * like pictures and glyphs, end in `Add`, which places the quad in the plane, clips it and appends
 * it. Quads of an upright place are cut to the clip right here; turned ones are only marked, and
 * their batch carries the clip.
 */
#include "engine/ui/drawing/UiPen.h"

#include <algorithm>
#include <cmath>

#include "engine/graphics/RenderTexture.h"
#include "engine/math/Numbers.h"
#include "engine/ui/drawing/GlyphAtlas.h"

namespace Engine {
namespace {

/// In the order of `UiCorner::radii`.
std::array<float, 4> Radii(float radius, PanelSide square) {
    // Starts with four equal corners and zeroes the two that touch the square side: for `Top`
    // these are 0 and 2, the upper right and the upper left.
    std::array<float, 4> radii{radius, radius, radius, radius};
    if (square == PanelSide::Top) radii[0] = radii[2] = 0;
    if (square == PanelSide::Bottom) radii[1] = radii[3] = 0;
    if (square == PanelSide::Right) radii[0] = radii[1] = 0;
    if (square == PanelSide::Left) radii[2] = radii[3] = 0;
    return radii;
}

constexpr bool SameRect(const Rect& a, const Rect& b) {
    return a.min.x == b.min.x && a.min.y == b.min.y && a.size.x == b.size.x && a.size.y == b.size.y;
}

}  // namespace

// Only the output is dropped. Place, clip and tint stay until the next `MoveTo`.
void UiPen::Clear() {
    corners.clear();
    batches.clear();
}

void UiPen::MoveTo(const FlatPlace& newPlace, Rect newClip, Color newTint, float newPixelsPerUnit,
                   bool isPlaneOfPixels) {
    place = newPlace;
    clip = newClip;
    tint = newTint;
    pixelsPerUnit = newPixelsPerUnit;
    // Upright means neither turned nor mirrored. `CutOff` and the rounding in `DrawGlyph` divide
    // by lengths along x and y, and need them to be above zero.
    isUpright = place.axisX.y == 0 && place.axisY.x == 0 && place.axisX.x > 0 && place.axisY.y > 0;
    keepsToPixels = isPlaneOfPixels && isUpright;
}

// The tint is multiplied in before clamping, and adding 0.5 rounds to the nearest step. White
// under a tint with alpha 0.5 gives 127.5 + 0.5 = 128 for alpha, so 0x80ffffff.
std::uint32_t UiPen::Pack(Color color) const {
    const auto channel = [](float value) { return static_cast<std::uint32_t>(Clamp01(value) * 255 + 0.5f); };
    return channel(color.r * tint.r) | channel(color.g * tint.g) << 8 | channel(color.b * tint.b) << 16 |
           channel(color.a * tint.a) << 24;
}

/// Takes off what an upright quad has beyond the clip. False when nothing is left.
bool UiPen::CutOff(Quad& quad) const {
    // Needs an upright quad of positive size, which `Add` has made sure of. Start and end are
    // shares of the quad from 0 to 1: if it spans x from 0 to 100 and the clip begins at 25,
    // start.x is 0.25, the new corner 25 and the new width 75.
    const Vector2 size{quad.right.x, quad.up.y};
    const Vector2 from = clip.min - quad.corner;
    const Vector2 to = clip.Max() - quad.corner;
    const Vector2 start{std::max(0.f, from.x / size.x), std::max(0.f, from.y / size.y)};
    const Vector2 end{std::min(1.f, to.x / size.x), std::min(1.f, to.y / size.y)};
    if (start.x >= end.x || start.y >= end.y) return false;
    const Rect share = Rect::Between(start, end);
    // The same share is cut from the shape and from the texture, so what remains looks as it did
    // in the whole quad rather than being squeezed.
    const auto cut = [&](Rect whole) { return Rect(whole.At(share.min), Scale(whole.size, share.size)); };
    quad.fromMiddle = cut(quad.fromMiddle);
    quad.texture = cut(quad.texture);
    quad.corner += Scale(size, share.min);
    quad.right = quad.right * share.size.x;
    quad.up = quad.up * share.size.y;
    return true;
}

void UiPen::Add(Quad quad, UiLook look, Rect rect, const Texture* texture) {
    // Nothing is left of what is wholly transparent.
    const UiCorner& shared = quad.shared;
    // The alphas sit in the top bytes. Joined by "or" they are zero only if both are, so a
    // gradient that fades out at one end is still drawn. Parts without area end here too, which
    // lets `AddInside` pass them on unchecked.
    if ((shared.top | shared.bottom) >> 24 == 0 || rect.size.x <= 0 || rect.size.y <= 0) return;
    quad.corner = place.Point(rect.min);
    quad.right = place.axisX * rect.size.x;
    quad.up = place.axisY * rect.size.y;

    bool isClipped = false;
    if (isUpright) {
        if (!CutOff(quad)) return;
    } else {
        // A turned quad can't be cut into a smaller quad of the same kind, so its bounding
        // rectangle decides: wholly outside it is dropped, partly outside its batch has to clip.
        const Rect around = place.Around(rect);
        const Vector2 max = clip.Max();
        if (around.Max().x <= clip.min.x || around.Max().y <= clip.min.y || around.min.x >= max.x ||
            around.min.y >= max.y)
            return;
        isClipped =
            around.min.x < clip.min.x || around.min.y < clip.min.y || around.Max().x > max.x || around.Max().y > max.y;
    }
    // Joined by "and", the alphas give 0xff only if both ends of the gradient are fully opaque.
    const bool isSolid = look == UiLook::Plain && (shared.top & shared.bottom) >> 24 == 0xff;
    const Batch* last = batches.empty() ? nullptr : &batches.back();
    // Only the last batch may grow, as reaching further back would change the order of drawing.
    // Clips are compared for clipped batches alone, so quads that were cut already share a batch
    // whatever their clips were. `first` is read before this quad's corners are added: with 12
    // corners present it is 3.
    if (!last || last->look != look || last->texture != texture || last->isSolid != isSolid ||
        last->isClipped != isClipped || (isClipped && !SameRect(last->clip, clip)))
        batches.push_back({look, texture, isSolid, isClipped, clip, static_cast<std::uint32_t>(corners.size() / 4), 0});
    ++batches.back().count;
    for (const Vector2 at : {Vector2(0, 0), Vector2(1, 0), Vector2(0, 1), Vector2(1, 1)}) {
        UiCorner corner = shared;
        const Vector2 point = quad.corner + quad.right * at.x + quad.up * at.y;
        const Vector2 fromMiddle = quad.fromMiddle.At(at);
        const Vector2 textureAt = quad.texture.At(at);
        corner.place = {point.x, point.y};
        corner.fromMiddle = {fromMiddle.x, fromMiddle.y};
        corner.textureAt = {textureAt.x, textureAt.y};
        corners.push_back(corner);
    }
}

/// `part` counts from the middle of the box.
void UiPen::AddPart(const UiCorner& box, UiLook look, Rect part) {
    Quad quad{.shared = box};
    // The part keeps its distance from the middle of the whole box, because the half size and
    // radii in `box` describe that box and not the part. `boxMiddle` must therefore belong to the
    // same box.
    quad.fromMiddle = part;
    Add(quad, look, {boxMiddle + part.min, part.size}, nullptr);
}

/// Plain parts around what is hidden: below, above, left and right of it.
void UiPen::AddInside(const UiCorner& box, Rect part, Rect hidden) {
    const Vector2 end = part.Max();
    const auto within = [&](Vector2 point) {
        return Vector2(std::clamp(point.x, part.min.x, end.x), std::clamp(point.y, part.min.y, end.y));
    };
    // Clamping keeps the hole within the part. With a part from (0, 0) to (10, 10) and a hole from
    // (2, 3) to (6, 12), the hole becomes (2, 3) to (6, 10), and the strip above it has no height.
    const Vector2 from = within(hidden.min);
    const Vector2 to = within(hidden.Max());
    if (part.size.x <= 0 || part.size.y <= 0) return;
    // A hole that is empty or lies beside the part collapses here, and the part is drawn whole.
    if (to.x <= from.x || to.y <= from.y) return AddPart(box, UiLook::Plain, part);
    AddPart(box, UiLook::Plain, Rect::Between(part.min, {end.x, from.y}));
    AddPart(box, UiLook::Plain, Rect::Between({part.min.x, to.y}, end));
    AddPart(box, UiLook::Plain, Rect::Between({part.min.x, from.y}, {from.x, to.y}));
    AddPart(box, UiLook::Plain, Rect::Between({to.x, from.y}, {end.x, to.y}));
}

void UiPen::DrawBox(const Box& box) {
    const Vector2 half = box.rect.size / 2;
    const float shortHalf = std::min(half.x, half.y);
    if (shortHalf <= 0) return;
    boxMiddle = box.rect.Center();
    UiCorner quad;
    quad.halfBox = {half.x, half.y};
    quad.radii = Radii(std::min(box.radius, shortHalf), box.square);
    quad.line = box.line;
    quad.soft = box.soft;
    quad.sector = box.sector;
    quad.top = Pack(box.top);
    quad.bottom = Pack(box.bottom);

    // Only pixels at the edge need to know how much of them is covered, which is a lot of work.
    const bool isPlain = box.radius == 0 && box.soft == 0 && box.line == 0 && box.sector >= 1;
    // A turned box doesn't take this way even if it is plain, since its slanted edges cross
    // pixels.
    if (isPlain && isUpright) return AddPart(quad, UiLook::Plain, {-half, half * 2});
    // One pixel in the object's units. The edge reaches at least that far to both sides of the
    // outline, so there is room for partly covered pixels.
    const float pixel = 1 / pixelsPerUnit;
    const float outside = std::max(box.soft, pixel);
    const float inside = std::max(box.soft, pixel) + box.line;
    const float corner = std::max(std::min(box.radius, shortHalf), inside);
    const Vector2 rim = half + Vector2(outside, outside);
    if (box.sector < 1) return AddPart(quad, UiLook::EdgeSector, {-rim, rim * 2});
    // The corners meet in the middle, so there is nothing to split off and one quad does for the
    // whole box.
    if (corner >= shortHalf) return AddPart(quad, UiLook::Edge, {-rim, rim * 2});

    // A filled box of 100 by 60 with radius 10 and one pixel per unit has core (40, 20), face (49,
    // 29) and rim (51, 31). That makes a plain middle of 80 by 58, two plain strips of 9 by 40,
    // edges 2 thick and corners of 11 by 11.
    const Vector2 core = half - Vector2(corner, corner);
    const Vector2 face = half - Vector2(inside, inside);
    const auto add = [&](UiLook look, float left, float lower, float right, float upper) {
        AddPart(quad, look, Rect::Between({left, lower}, {right, upper}));
    };
    // An outline has nothing to fill inside its edge parts, so these are left out.
    if (box.line == 0) {
        const Rect hidden{box.hidden.min - boxMiddle, box.hidden.size};
        AddInside(quad, Rect::Between({-core.x, -face.y}, {core.x, face.y}), hidden);
        AddInside(quad, Rect::Between({-face.x, -core.y}, {-core.x, core.y}), hidden);
        AddInside(quad, Rect::Between({core.x, -core.y}, {face.x, core.y}), hidden);
    }
    for (const float side : {-1.f, 1.f}) {
        // For side -1 the two values swap order, hence `minmax`. The braces matter: given a list
        // it returns values, while the form with two arguments would return references to
        // temporaries.
        const auto [near, far] = std::minmax({side * face.x, side * rim.x});
        add(UiLook::Edge, near, -core.y, far, core.y);
        const auto [lower, upper] = std::minmax({side * face.y, side * rim.y});
        add(UiLook::Edge, -core.x, lower, core.x, upper);
        const auto [left, right] = std::minmax({side * core.x, side * rim.x});
        add(UiLook::Edge, left, core.y, right, rim.y);
        add(UiLook::Edge, left, -rim.y, right, -core.y);
    }
}

void UiPen::DrawPicture(const Picture& picture) {
    const Vector2 whole{float(picture.texture->Width()), float(picture.texture->Height())};
    if (whole.x <= 0 || whole.y <= 0) return;
    const Rect& rect = picture.rect;
    Quad quad;
    quad.shared.isMultiplied = dynamic_cast<const RenderTexture*>(picture.texture) ? 1 : 0;
    quad.shared.sector = picture.sector;
    quad.shared.top = quad.shared.bottom = Pack(picture.color);
    quad.fromMiddle = {rect.size / -2, rect.size};
    // From pixels to shares of the texture: in one of 200 by 100, a part at (50, 25) sized 100 by
    // 50 becomes (0.25, 0.25) sized (0.5, 0.5).
    quad.texture = {{picture.part.min.x / whole.x, picture.part.min.y / whole.y},
                    {picture.part.size.x / whole.x, picture.part.size.y / whole.y}};
    Add(quad, picture.sector < 1 ? UiLook::PictureSector : UiLook::Picture, rect, picture.texture);
}

void UiPen::DrawGlyph(FontWeight weight, std::uint32_t glyph, float size, Vector2 at, Color color) {
    // Glyphs are looked up in whole pixel heights. Size 10 at 1.33 pixels per unit asks for 13,
    // and a scale of 10/13 brings the picture back to the wanted size.
    const int pixelsHigh = std::max(1, RoundToInt(size * pixelsPerUnit));
    const GlyphAtlas::Entry& entry = glyphs.Find(weight, glyph, pixelsHigh);
    if (entry.width == 0) return;
    // Units for each pixel of the glyph's picture.
    const float scale = size / float(pixelsHigh);
    Rect rect{at + Vector2(float(entry.left), float(entry.top - entry.height)) * scale,
              Vector2(float(entry.width), float(entry.height)) * scale};
    if (keepsToPixels) {
        // Rounds the lower left corner in the plane, then divides by the axes to bring the shift
        // back into the object's units.
        const Vector2 corner = place.Point(rect.min);
        rect.min +=
            {(std::round(corner.x) - corner.x) / place.axisX.x, (std::round(corner.y) - corner.y) / place.axisY.y};
    }
    Quad quad;
    quad.shared.top = quad.shared.bottom = Pack(color);
    quad.texture = entry.part;
    Add(quad, UiLook::Picture, rect, nullptr);
}

}  // namespace Engine
