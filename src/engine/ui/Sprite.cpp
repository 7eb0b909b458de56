/*
 * Makes sprites from textures, and registers a loader that turns a PNG file into a sprite over its
 * whole texture.
 */
#include "engine/ui/Sprite.h"

#include "engine/assets/AssetLoader.h"
#include "engine/assets/Assets.h"

namespace Engine {
namespace {

const AssetLoader pngLoader(".png", &TypeOf<Sprite>, [](const std::filesystem::path& file) -> Asset* {
    // Asset paths are relative to the root and have no extension: ui/star.png below it becomes
    // ui/star.
    const std::filesystem::path path = file.lexically_relative(Assets::Root()).replace_extension();
    return Sprite::Create(*Assets::Load<Texture>(path.generic_string()));
});

}  // namespace

DEFINE_TYPE(Sprite, BASES(Asset) FIELDS(texture, part, border, pixelsPerUnit))

Sprite* Sprite::Create(Texture& texture, Rect part, float pixelsPerUnit) {
    Sprite* sprite = Assets::Create<Sprite>(texture.Name());
    sprite->texture = &texture;
    sprite->part = part;
    sprite->pixelsPerUnit = pixelsPerUnit;
    return sprite;
}

Rect Sprite::Part() const {
    // Worked out when asked, so the whole-texture case follows the texture's present size.
    if (part.size.x > 0 || !texture) return part;
    return {{}, {float(texture->Width()), float(texture->Height())}};
}

}  // namespace Engine
