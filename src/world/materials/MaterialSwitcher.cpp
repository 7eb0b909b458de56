/*
 * Puts one of a list of materials on the renderer beside it, a random one at the start and the
 * next in order at each `NextMaterial`.
 */
#include "world/materials/MaterialSwitcher.h"

#include "engine/graphics/Renderer.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(MaterialSwitcher, BASES(Component) FIELDS(materials, index) CALLS(SetMaterial, NextMaterial))

void MaterialSwitcher::OnStart() {
    // `index` isn't moved, so the first `NextMaterial` shows material 1, if there is one.
    if (!materials.empty()) SetMaterial(Random::Shared().Below(static_cast<int>(materials.size())));
}

void MaterialSwitcher::SetMaterial(int materialIndex) {
    auto* renderer = Get<Renderer>();
    if (renderer && !materials.empty())
        renderer->SetSharedMaterial(materials.at(static_cast<std::size_t>(materialIndex)));
}

void MaterialSwitcher::NextMaterial() {
    if (materials.empty()) return;
    // Wraps around: with three materials, 2 is followed by 0.
    index = (index + 1) % static_cast<int>(materials.size());
    SetMaterial(index);
}

}  // namespace Vrumble
