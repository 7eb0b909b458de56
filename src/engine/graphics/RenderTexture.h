#pragma once

#include "engine/graphics/Texture.h"

namespace Engine {

class RenderTarget;

/// A texture that cameras draw into. Where nothing was drawn it is transparent.
class RenderTexture final : public Texture {
    DECLARE_TYPE(RenderTexture)
public:
    RenderTexture();
    ~RenderTexture() override;

    void SetUp(int width, int height, TextureFormat format = TextureFormat::Rgba32, int mipCount = 1) override;

    /// Smooths edges by that many samples for each pixel; 1 is off.
    int Samples() const { return samples; }
    void SetSamples(int value);

    Image ReadPixels() const override;

    const GpuTexture& OnGpu() const override;
    /// The texture for drawing code. Needs a display.
    RenderTarget& Target() const;

private:
    int samples = 1;
    mutable std::unique_ptr<RenderTarget> drawn;  ///< made when it is first used
};

}  // namespace Engine
