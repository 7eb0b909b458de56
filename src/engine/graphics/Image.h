#pragma once

#include <cstdint>
#include <filesystem>
#include <vector>

#include "engine/math/Color.h"

namespace Engine {

/// A colour as pictures keep it: 0 to 255 a channel.
struct Pixel {
    std::uint8_t r = 0;
    std::uint8_t g = 0;
    std::uint8_t b = 0;
    std::uint8_t a = 0;

    constexpr Pixel() = default;
    constexpr Pixel(std::uint8_t r, std::uint8_t g, std::uint8_t b, std::uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
    explicit Pixel(Color color);
    explicit operator Color() const { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }

    constexpr bool operator==(const Pixel&) const = default;
};

/// Pixels in memory, row by row from the lower left corner.
struct Image {
    int width = 0;
    int height = 0;
    std::vector<Pixel> pixels;

    Image() = default;
    Image(int width, int height, Pixel fill = {})
        : width(width), height(height), pixels(static_cast<std::size_t>(width) * height, fill) {}

    Pixel& At(int x, int y) { return pixels[static_cast<std::size_t>(y) * width + x]; }
    const Pixel& At(int x, int y) const { return pixels[static_cast<std::size_t>(y) * width + x]; }

    /// Raises DataError for a file that isn't a whole PNG.
    static Image ReadPng(const std::filesystem::path& file);
    /// Raises IoError when the disk does. Makes missing folders.
    void WritePng(const std::filesystem::path& file) const;
};

}  // namespace Engine
