/*
 * Fills a texture from a function that runs on another thread, or, without a GPU, only when pixels
 * are wanted. Both readers go through `AwaitPixels` before the base class does its work, so that
 * the painted pixels are in place.
 */
#include "engine/graphics/PaintedTexture.h"

#include "engine/assets/Assets.h"
#include "engine/graphics/gpu/Gpu.h"

namespace Engine {

DEFINE_TYPE(PaintedTexture, BASES(Texture))

PaintedTexture* PaintedTexture::Create(std::string name, int side, std::function<Image()> paint) {
    auto* texture = Assets::Create<PaintedTexture>(std::move(name));
    texture->SetSize(side, side, TextureFormat::Rgba32, 0);
    texture->painting = std::async(HasGpu() ? std::launch::async : std::launch::deferred, std::move(paint));
    return texture;
}

void PaintedTexture::AwaitPixels() const {
    // `get` leaves the future invalid, so later calls do nothing. It also rethrows what `paint`
    // threw, here on the reader's thread.
    if (painting.valid()) const_cast<PaintedTexture*>(this)->SetPixels(painting.get());
}

Image PaintedTexture::ReadPixels() const {
    AwaitPixels();
    return Texture::ReadPixels();
}

const GpuTexture& PaintedTexture::OnGpu() const {
    AwaitPixels();
    return Texture::OnGpu();
}

}  // namespace Engine
