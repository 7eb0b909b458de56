#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Material;
class Texture;
}  // namespace Engine

namespace Vrumble {

/// Steps through the textures in the folder of its car's model. They go on the material that the car shares with every
/// other of its model, until the manager is gone.
class CarSkinManager final : public Component {
    DECLARE_TYPE(CarSkinManager)
public:
    static constexpr const char* FOLDER_PATH = "Skins/";

    /// The skins, and last the material's own texture, which may be none.
    const std::vector<Handle<Texture>>& Textures() const { return textures; }
    bool HasSkins() const { return !textures.empty(); }
    void ReloadTextures();
    /// Shows the next skin or the one before, round and round.
    void ChangeSkin(bool toUp);
    void ResetSkin();

protected:
    void OnCreate() override;
    void OnDestroy() override { ResetSkin(); }

private:
    Handle<Material> material;
    Handle<Texture> defaultTexture;
    std::vector<Handle<Texture>> textures;
    int currentIndex = 0;
};

}  // namespace Vrumble
