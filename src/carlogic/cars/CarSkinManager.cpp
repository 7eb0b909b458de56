/*
 * Cycles a shared material through the skin textures of a car's model. OnCreate notes the
 * material's texture before any swap, because ResetSkin puts that one back. ReloadTextures then
 * fills the list that ChangeSkin walks by index.
 */
#include "carlogic/cars/CarSkinManager.h"

#include <algorithm>

#include "core/settings/ResourceLoader.h"
#include "engine/graphics/Material.h"
#include "engine/graphics/Shape.h"
#include "engine/graphics/Texture.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(CarSkinManager, BASES(Component) CALLS(ChangeSkin, ResetSkin))

void CarSkinManager::OnCreate() {
    if (const auto* shape = GetInChildren<Shape>()) material = shape->SharedMaterial();
    if (material) defaultTexture = material->MainTexture();
    ReloadTextures();
}

void CarSkinManager::ReloadTextures() {
    const auto* car = Get<VehicleController>();
    if (!car || !material) return;
    const std::vector<Texture*> skins = ResourceLoader::LoadAll<Texture>(FOLDER_PATH + car->ModelName());
    textures.assign(skins.begin(), skins.end());
    // If the default isn't among, say, 3 skins, the index becomes 3, and appending the default
    // below makes that index valid.
    currentIndex = int(std::ranges::find(skins, defaultTexture.Get()) - skins.begin());
    if (HasSkins() && currentIndex == int(skins.size())) textures.push_back(defaultTexture);
}

void CarSkinManager::ChangeSkin(bool toUp) {
    if (!HasSkins()) return;
    const int count = int(textures.size());
    // Adding count - 1 steps back without going negative: from 0 of 4, (0 + 3) % 4 is 3.
    currentIndex = (currentIndex + (toUp ? 1 : count - 1)) % count;
    material->SetMainTexture(textures[currentIndex]);
}

void CarSkinManager::ResetSkin() {
    if (material) material->SetMainTexture(defaultTexture);
}

}  // namespace Vrumble
