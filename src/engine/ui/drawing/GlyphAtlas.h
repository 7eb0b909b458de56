#pragma once

#include <cstdint>
#include <unordered_map>
#include <vector>

#include "engine/ui/Rect.h"
#include "engine/ui/text/Font.h"

namespace Engine {

/// The pictures of all glyphs that were drawn lately, side by side on one sheet.
class GlyphAtlas {
public:
    static constexpr int Side = 2048;  ///< pixels

    struct Entry {
        int width = 0;  ///< 0 for a space
        int height = 0;
        int left = 0;  ///< see Font::Picture
        int top = 0;
        Rect part;  ///< of the sheet, whose sides are 1; glyphs stand upside down on it
    };
    /// Draws it when it isn't there yet. The entry stays until the next `MakeRoom`.
    const Entry& Find(FontWeight weight, std::uint32_t glyph, int pixelsHigh);

    /// Called between two pictures: begins a new sheet when the old one has got full.
    void MakeRoom();

    /// One byte a pixel, row by row. Whoever shows them takes the rows that are new since the last call.
    const std::vector<std::uint8_t>& Pixels() const { return pixels; }
    struct Rows {
        int begin = 0;
        int end = 0;
    };
    Rows TakeNewRows();

private:
    std::vector<std::uint8_t> pixels = std::vector<std::uint8_t>(static_cast<std::size_t>(Side) * Side);
    std::unordered_map<std::uint64_t, Entry> entries;
    /// Glyphs stand in shelves, next to each other as long as they fit.
    int shelfX = 0;
    int shelfY = 0;
    int shelfHeight = 0;
    bool isFull = false;
    Rows news;
};

}  // namespace Engine
