/*
 * Overrides numbers on a set of materials and remembers what they replaced. Materials and numbers
 * may come in either order: `Add` replays the earlier numbers on a new material, and `SetProperty`
 * reaches all materials added so far.
 */
#include "world/materials/MaterialMementableChanger.h"

#include <algorithm>

namespace Vrumble {

void MaterialMementableChanger::MementableMaterialProperty::Set(const std::string& name, float value) {
    if (!material || !material->HasNumber(name)) return;
    // Keeps the first value only: after 1 is set to 2 and then to 3, 1 is still remembered.
    mementedProps.try_emplace(name, material->Number(name));
    material->SetNumber(name, value);
}

void MaterialMementableChanger::Add(Material* material) {
    const auto isSame = [material](const MementableMaterialProperty& each) { return each.material == material; };
    if (!material || std::ranges::any_of(materialProperties, isSame)) return;
    materialProperties.push_back({material, {}});
    for (const auto& [name, value] : setedProperties) materialProperties.back().Set(name, value);
}

void MaterialMementableChanger::Add(const std::vector<Material*>& materials) {
    for (Material* material : materials) Add(material);
}

void MaterialMementableChanger::SetProperty(const std::string& name, float value) {
    setedProperties[name] = value;
    for (MementableMaterialProperty& each : materialProperties) each.Set(name, value);
}

// Both lists stay filled, so the remembered values outlast this call and a later `Add` still
// applies the numbers.
void MaterialMementableChanger::Dispose() {
    for (const MementableMaterialProperty& each : materialProperties)
        if (each.material)
            for (const auto& [name, value] : each.mementedProps) each.material->SetNumber(name, value);
}

}  // namespace Vrumble
