/*
 * Turns colours into bytes and moves pictures between memory and PNG files with libpng's
 * simplified interface. Reading and writing both pass a negative stride, because a PNG begins with
 * its top row and `pixels` with the bottom one.
 */
#include "engine/graphics/Image.h"

#include <png.h>

#include <algorithm>
#include <cmath>
#include <cstring>

#include "engine/base/Error.h"
#include "engine/platform/Files.h"

namespace Engine {
namespace {

png_image NewPng() {
    png_image png;
    std::memset(&png, 0, sizeof png);
    png.version = PNG_IMAGE_VERSION;
    return png;
}

}  // namespace

Pixel::Pixel(Color color) {
    const auto channel = [](float value) {
        return static_cast<std::uint8_t>(std::lround(std::clamp(value, 0.f, 1.f) * 255));
    };
    *this = {channel(color.r), channel(color.g), channel(color.b), channel(color.a)};
}

Image Image::ReadPng(const std::filesystem::path& file) {
    png_image png = NewPng();
    const auto fail = [&] { throw DataError(file.string() + ": " + png.message); };
    if (!::png_image_begin_read_from_file(&png, file.c_str())) fail();
    // Set after the header is read, since that fills in the file's own format; libpng then
    // converts to four bytes a pixel.
    png.format = PNG_FORMAT_RGBA;
    Image image(static_cast<int>(png.width), static_cast<int>(png.height));
    // PNG begins at the top; a negative stride turns that round.
    const auto stride = -static_cast<png_int_32>(png.width * sizeof(Pixel));
    if (!::png_image_finish_read(&png, nullptr, image.pixels.data(), stride, nullptr)) fail();
    return image;
}

void Image::WritePng(const std::filesystem::path& file) const {
    png_image png = NewPng();
    png.width = static_cast<png_uint_32>(width);
    png.height = static_cast<png_uint_32>(height);
    png.format = PNG_FORMAT_RGBA;
    png.flags = PNG_IMAGE_FLAG_FAST;
    const auto stride = -static_cast<png_int_32>(png.width * sizeof(Pixel));
    png_alloc_size_t size = 0;
    std::string content;
    const auto write = [&](void* memory) {
        if (!::png_image_write_to_memory(&png, memory, &size, 0, pixels.data(), stride, nullptr))
            throw IoError(file.string() + ": " + png.message);
    };
    // With a null buffer libpng only reports the size. The second call writes, and the last
    // `resize` cuts the content to what was written.
    write(nullptr);
    content.resize(size);
    write(content.data());
    content.resize(size);
    Files::Write(file, content);
}

}  // namespace Engine
