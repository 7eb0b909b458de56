#pragma once

#include <memory>

#include "engine/assets/Asset.h"
#include "engine/graphics/Image.h"
#include "engine/graphics/TextureFormat.h"

namespace Engine {

class GpuTexture;

/// A picture that things wear. Every PNG file under `resources/` is one.
class Texture : public Asset {
    DECLARE_TYPE(Texture)
public:
    Texture();
    ~Texture() override;

    /// Makes a transparent picture of that size. `mipCount` counts the smaller versions kept for things far away, the
    /// whole picture included; 0 stands for all there can be.
    virtual void SetUp(int width, int height, TextureFormat format = TextureFormat::Rgba32, int mipCount = 1);
    /// Takes the image's size, too.
    void SetPixels(Image image);
    /// A copy of what it shows now. What was drawn on a display can't be read without one and is transparent then.
    virtual Image ReadPixels() const { return image; }

    int Width() const { return width; }
    int Height() const { return height; }
    int MipCount() const { return mipCount; }
    TextureFormat Format() const { return format; }

    /// The texture for drawing code. Needs a display.
    virtual const GpuTexture& OnGpu() const;

protected:
    void SetSize(int newWidth, int newHeight, TextureFormat newFormat, int newMipCount);

private:
    int width = 0;
    int height = 0;
    int mipCount = 1;
    TextureFormat format = TextureFormat::Rgba32;
    Image image;
    mutable std::unique_ptr<GpuTexture> gpu;  ///< made when it is first drawn
};

}  // namespace Engine
