/*
 * Counts the pixels of a texture by exact value in one pass, then filters and sorts the counts.
 */
#include "core/graphics/TextureHelpers.h"

#include <algorithm>
#include <bit>
#include <unordered_map>

#include "engine/base/Error.h"
#include "engine/graphics/Texture.h"
#include "engine/platform/Console.h"

namespace Vrumble::TextureHelpers {

std::vector<ComparableColor> GetTopColors(const Texture* texture) {
    std::vector<ComparableColor> colors;
    if (!texture) {
        Console::Exception(NullReferenceError("there is no texture to take colours from"));
        return colors;
    }
    const Image image = texture->ReadPixels();
    // Maps the bits of a pixel to its index in `colors`. Pixels A, B, A give A index 0 and B index
    // 1, with counts 2 and 1.
    std::unordered_map<std::uint32_t, std::size_t> places;
    for (const Pixel& pixel : image.pixels) {
        const auto [place, isNew] = places.try_emplace(std::bit_cast<std::uint32_t>(pixel), colors.size());
        if (isNew) colors.push_back({Color(pixel)});
        ++colors[place->second].occurance;
    }
    // Erasing shifts the indexes that `places` holds, so it has to wait until the counting is
    // over.
    std::erase_if(colors, [](const ComparableColor& each) {
        return each.color == Color::Black() || each.color == Color::White();
    });
    // Stable, so colours with equal counts stay in the order in which the image first shows them.
    std::ranges::stable_sort(colors, std::greater(), &ComparableColor::occurance);
    return colors;
}

}  // namespace Vrumble::TextureHelpers
