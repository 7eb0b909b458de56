#pragma once

#include "engine/graphics/Image.h"
#include "engine/graphics/TextureFormat.h"
#include "engine/graphics/gpu/Gpu.h"

namespace Engine {

/// The driver's number for it.
std::uint32_t GpuFormat(TextureFormat format);

/// A picture where the GPU can read it.
class GpuTexture {
public:
    /// Makes a texture without content. `mipCount` 0 stands for all there can be.
    GpuTexture(int width, int height, TextureFormat format, int mipCount = 1);
    /// Makes a texture with that content, and smaller versions made of it.
    GpuTexture(const Image& image, TextureFormat format, int mipCount = 1);

    void Bind(int unit) const;
    std::uint32_t Name() const { return name; }

private:
    GpuName name;
};

}  // namespace Engine
