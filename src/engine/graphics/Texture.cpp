/*
 * Keeps a texture's pixels in memory and makes the GPU copy from them at its first use. Changes of
 * size, format or pixels go through SetSize, which drops that copy.
 */
#include "engine/graphics/Texture.h"

#include <algorithm>
#include <bit>

#include "engine/assets/AssetLoader.h"
#include "engine/graphics/drawing/LooksVersion.h"
#include "engine/graphics/gpu/GpuTexture.h"

namespace Engine {

DEFINE_TYPE(Texture, BASES(Asset))

namespace {

const AssetLoader pngLoader(".png", &TypeOf<Texture>, [](const std::filesystem::path& file) -> Asset* {
    Image image = Image::ReadPng(file);
    auto texture = std::make_unique<Texture>();
    // SetUp comes first because SetPixels keeps the format and the mip count that it finds.
    texture->SetUp(image.width, image.height, TextureFormat::Rgba32, 0);
    texture->SetPixels(std::move(image));
    return texture.release();
});

}  // namespace

Texture::Texture() = default;
Texture::~Texture() {
    ++looksVersion;
}

void Texture::SetSize(int newWidth, int newHeight, TextureFormat newFormat, int newMipCount) {
    width = newWidth;
    height = newHeight;
    format = newFormat;
    // Without a positive count it takes the full chain: 256 by 64 gives bit_width(256) = 9 levels.
    // The 1 in the maximum keeps an empty texture at one level.
    mipCount = newMipCount > 0 ? newMipCount : std::bit_width(static_cast<unsigned>(std::max({width, height, 1})));
    gpu = nullptr;
}

void Texture::SetUp(int newWidth, int newHeight, TextureFormat newFormat, int newMipCount) {
    SetSize(newWidth, newHeight, newFormat, newMipCount);
    image = Image(newWidth, newHeight);
}

void Texture::SetPixels(Image newImage) {
    SetSize(newImage.width, newImage.height, format, mipCount);
    image = std::move(newImage);
}

const GpuTexture& Texture::OnGpu() const {
    if (!gpu) gpu = std::make_unique<GpuTexture>(image, format, mipCount);
    return *gpu;
}

}  // namespace Engine
