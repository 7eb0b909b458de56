#pragma once

#include "engine/graphics/Texture.h"
#include "engine/ui/Graphic.h"

namespace Engine {

/// Shows a texture, such as one that a camera draws into.
class RawImage final : public Graphic {
    DECLARE_TYPE(RawImage)
public:
    Texture* GetTexture() const { return texture; }
    void SetTexture(Texture* value) { texture = value; }

    void Draw(UiPen& pen) const override;

private:
    Handle<Texture> texture;
};

}  // namespace Engine
