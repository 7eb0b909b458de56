#pragma once

#include <functional>
#include <future>
#include <string>

#include "engine/graphics/Texture.h"

namespace Engine {

/// A square picture that code paints. That takes milliseconds, and a scene has dozens, so another thread does it while
/// the game goes on; whoever needs the pixels first waits for it. Without a display it is painted only when it is read.
class PaintedTexture final : public Texture {
    DECLARE_TYPE(PaintedTexture)
public:
    /// `paint` must use nothing but what it has a copy of.
    static PaintedTexture* Create(std::string name, int side, std::function<Image()> paint);

    Image ReadPixels() const override;
    const GpuTexture& OnGpu() const override;

private:
    void AwaitPixels() const;

    mutable std::future<Image> painting;  ///< not valid once its pixels are taken
};

}  // namespace Engine
