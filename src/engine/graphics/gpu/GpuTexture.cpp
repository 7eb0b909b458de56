/*
 * Makes textures and fills them from images. The first constructor reserves storage, whose size,
 * format and number of levels are fixed from then on, and leaves the texture bound to unit 0. The
 * second builds on it: it repacks the pixels where the format needs that, uploads them into the
 * texture still bound, and has the driver make the smaller levels.
 */
#include "engine/graphics/gpu/GpuTexture.h"

#include <GLES3/gl3.h>

#include <algorithm>
#include <bit>
#include <vector>

namespace Engine {

std::uint32_t GpuFormat(TextureFormat format) {
    switch (format) {
        case TextureFormat::Rgb24:
            return GL_RGB8;
        case TextureFormat::Rgb565:
            return GL_RGB565;
        case TextureFormat::Rgba4444:
            return GL_RGBA4;
        case TextureFormat::Rgba5551:
            return GL_RGB5_A1;
        case TextureFormat::Rgba1010102:
            return GL_RGB10_A2;
        case TextureFormat::R8:
            return GL_R8;
        case TextureFormat::Rgba32:
            // Leaves the switch for the return below, which also serves a value that is no named
            // format.
            break;
    }
    return GL_RGBA8;
}

GpuTexture::GpuTexture(int width, int height, TextureFormat format, int mipCount) {
    GLuint made = 0;
    ::glGenTextures(1, &made);
    name = {made, [](std::uint32_t old) { ::glDeleteTextures(1, &old); }};
    Bind(0);
    // The levels down to a single pixel: 256 is 9 bits wide and has 9 levels, 256 to 1. OpenGL
    // refuses storage with more, so a larger request is cut to that.
    const int most = std::bit_width(static_cast<unsigned>(std::max({width, height, 1})));
    const int levels = mipCount <= 0 ? most : std::min(mipCount, most);
    ::glTexStorage2D(GL_TEXTURE_2D, levels, GpuFormat(format), std::max(width, 1), std::max(height, 1));
    ::glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, levels > 1 ? GL_LINEAR_MIPMAP_LINEAR : GL_LINEAR);
    ::glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, GL_LINEAR);
    ::glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, GL_CLAMP_TO_EDGE);
    ::glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, GL_CLAMP_TO_EDGE);
}

GpuTexture::GpuTexture(const Image& image, TextureFormat format, int mipCount)
    : GpuTexture(image.width, image.height, format, mipCount) {
    if (image.pixels.empty()) return;
    // Rows are packed without gaps. Five pixels of three bytes take 15 bytes, where the default
    // alignment of 4 would read 16.
    const auto upload = [&](GLenum layout, GLenum type, const void* data) {
        ::glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
        ::glTexSubImage2D(GL_TEXTURE_2D, 0, 0, 0, image.width, image.height, layout, type, data);
    };
    // These have no alpha, so it is left out, and R8 takes the red alone. The driver itself brings
    // 8 bits a channel down to 565.
    if (format == TextureFormat::Rgb24 || format == TextureFormat::Rgb565 || format == TextureFormat::R8) {
        const std::size_t channels = format == TextureFormat::R8 ? 1 : 3;
        std::vector<std::uint8_t> packed;
        packed.reserve(image.pixels.size() * channels);
        for (const Pixel& pixel : image.pixels) {
            packed.push_back(pixel.r);
            if (channels == 3) packed.insert(packed.end(), {pixel.g, pixel.b});
        }
        upload(channels == 1 ? GL_RED : GL_RGB, GL_UNSIGNED_BYTE, packed.data());
    } else if (format == TextureFormat::Rgba1010102) {
        std::vector<std::uint32_t> packed;
        packed.reserve(image.pixels.size());
        // Stretches 0 to 255 over 0 to 1023: 128 becomes 513. Red goes into the lowest bits, and
        // alpha is divided down to 0 to 3, so 200 becomes 2.
        const auto wide = [](std::uint8_t value) { return static_cast<std::uint32_t>(value) * 1023 / 255; };
        for (const Pixel& pixel : image.pixels)
            packed.push_back(wide(pixel.r) | wide(pixel.g) << 10 | wide(pixel.b) << 20 | pixel.a / 85u << 30);
        upload(GL_RGBA, GL_UNSIGNED_INT_2_10_10_10_REV, packed.data());
    } else {
        // The pixels go up as they lie in memory, four bytes each; the driver reduces them for the
        // 16-bit formats.
        upload(GL_RGBA, GL_UNSIGNED_BYTE, image.pixels.data());
    }
    if (mipCount != 1) ::glGenerateMipmap(GL_TEXTURE_2D);
}

void GpuTexture::Bind(int unit) const {
    ::glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
    ::glBindTexture(GL_TEXTURE_2D, name);
}

}  // namespace Engine
