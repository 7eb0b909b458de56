/*
 * Keeps a GPU render target in step with the texture's size, format and samples. The setters only
 * drop the target, and Target makes it again from the current values at its next use.
 */
#include "engine/graphics/RenderTexture.h"

#include "engine/graphics/gpu/RenderTarget.h"

namespace Engine {

DEFINE_TYPE(RenderTexture, BASES(Texture))

RenderTexture::RenderTexture() = default;
RenderTexture::~RenderTexture() = default;

void RenderTexture::SetUp(int width, int height, TextureFormat format, int mipCount) {
    SetSize(width, height, format, mipCount);
    drawn = nullptr;
}

void RenderTexture::SetSamples(int value) {
    samples = value;
    drawn = nullptr;
}

Image RenderTexture::ReadPixels() const {
    // Reading never makes a target.
    return drawn && HasGpu() ? drawn->Read() : Image(Width(), Height());
}

const GpuTexture& RenderTexture::OnGpu() const {
    return Target().Picture();
}

RenderTarget& RenderTexture::Target() const {
    if (!drawn) drawn = std::make_unique<RenderTarget>(Width(), Height(), Format(), samples, MipCount());
    return *drawn;
}

}  // namespace Engine
