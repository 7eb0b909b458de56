/*
 * Packs glyph pictures into one square sheet and remembers where each one went. Find draws a glyph
 * when it is first asked for, and TakeNewRows tells which rows have changed since. MakeRoom ends
 * all references that Find gave out.
 */
#include "engine/ui/drawing/GlyphAtlas.h"

#include <algorithm>

namespace Engine {
namespace {

constexpr int Gap = 1;  ///< pixels, so that no glyph shows the edge of its neighbour

}  // namespace

const GlyphAtlas::Entry& GlyphAtlas::Find(FontWeight weight, std::uint32_t glyph, int pixelsHigh) {
    // The height has 24 bits and the weight 8; larger numbers would run into their neighbours and
    // mix up glyphs.
    const std::uint64_t key = std::uint64_t(glyph) << 32 | std::uint64_t(pixelsHigh) << 8 | std::uint64_t(weight);
    const auto [place, isNew] = entries.try_emplace(key);
    Entry& entry = place->second;
    // A glyph that found no place keeps its entry of width 0, so it isn't drawn again before the
    // sheet is emptied.
    if (!isNew) return entry;

    const Font::Picture picture = Font::Of(weight).Draw(glyph, pixelsHigh);
    if (picture.width == 0 || picture.width + Gap > Side) return entry;
    // At 2030, a width of 20 would need 2051 pixels, so a new shelf begins.
    if (shelfX + picture.width + Gap > Side) {
        shelfX = 0;
        shelfY += std::exchange(shelfHeight, 0);
    }
    if (shelfY + picture.height + Gap > Side) {
        // The sign is missing in this one picture.
        isFull = true;
        return entry;
    }
    for (int row = 0; row < picture.height; ++row) {
        std::copy_n(picture.pixels.begin() + std::ptrdiff_t(row) * picture.width, picture.width,
                    pixels.begin() + std::ptrdiff_t(shelfY + row) * Side + shelfX);
    }
    constexpr float Pixel = 1.f / Side;
    entry = {picture.width, picture.height, picture.left, picture.top,
             Rect(Vector2(float(shelfX), float(shelfY + picture.height)) * Pixel,
                  Vector2(float(picture.width), float(-picture.height)) * Pixel)};
    // One range covers all news, including unchanged rows in between.
    news = news.begin == news.end ? Rows{shelfY, shelfY + picture.height}
                                  : Rows{std::min(news.begin, shelfY), std::max(news.end, shelfY + picture.height)};
    shelfX += picture.width + Gap;
    shelfHeight = std::max(shelfHeight, picture.height + Gap);
    return entry;
}

void GlyphAtlas::MakeRoom() {
    if (!isFull) return;
    isFull = false;
    entries.clear();
    std::ranges::fill(pixels, std::uint8_t(0));
    shelfX = shelfY = shelfHeight = 0;
    news = {0, Side};
}

GlyphAtlas::Rows GlyphAtlas::TakeNewRows() {
    return std::exchange(news, {});
}

}  // namespace Engine
