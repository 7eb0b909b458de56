#pragma once

#include "engine/graphics/gpu/GpuTexture.h"

namespace Engine {

/// A picture that is drawn into, with its depths.
class RenderTarget {
public:
    /// More than one sample for each pixel smooths the edges.
    RenderTarget(int width, int height, TextureFormat format = TextureFormat::Rgba32, int samples = 1,
                 int mipCount = 1);

    /// What is drawn from now on goes there.
    void Use() const;
    /// Brings the samples together and makes the smaller versions. Until then the texture shows the picture before.
    void Finish() const;
    /// Fills that many pixels of the target in use with the finished picture.
    void CopyTo(int toWidth, int toHeight) const;
    const GpuTexture& Picture() const { return picture; }
    /// The pixels of the finished picture. Waits until it is drawn.
    Image Read() const;

    int Width() const { return width; }
    int Height() const { return height; }
    int Samples() const { return samples; }

private:
    int width;
    int height;
    int samples;
    int mipCount;
    GpuTexture picture;
    GpuName depths;
    GpuName frame;        ///< holds the picture
    GpuName manySamples;  ///< both only where there is more than one sample
    GpuName samplingFrame;
};

}  // namespace Engine
