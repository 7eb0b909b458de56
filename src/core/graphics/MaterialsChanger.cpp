/*
 * Puts a colour and numbers on a material and returns a disposable that puts the old ones back.
 * The disposable has its own copy of the old values and a mere handle to the material, so it does
 * nothing once the material is gone.
 */
#include "core/graphics/MaterialsChanger.h"

namespace Vrumble {

DEFINE_TYPE(MaterialsChanger, FIELDS(allowRecolor, targetColor, floats))

Disposable MaterialsChanger::Change(Material& material) const {
    const Color color = material.GetColor();
    // Old values are all read before any is written, so a name listed twice still goes back to its
    // original value.
    std::vector<NamedFloat> before;
    for (const NamedFloat& number : floats)
        if (material.HasNumber(number.name)) before.push_back({number.name, material.Number(number.name)});

    if (allowRecolor) material.SetColor(targetColor);
    for (const NamedFloat& number : floats)
        if (material.HasNumber(number.name)) material.SetNumber(number.name, number.value);

    return Disposable([material = Handle<Material>(&material), recolored = allowRecolor, color, before] {
        if (!material) return;
        if (recolored) material->SetColor(color);
        for (const NamedFloat& number : before) material->SetNumber(number.name, number.value);
    });
}

}  // namespace Vrumble
