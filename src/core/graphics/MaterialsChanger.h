#pragma once

#include <vector>

#include "core/collections/LinqExtensions.h"
#include "core/tables/NamedFloat.h"
#include "engine/events/Disposable.h"
#include "engine/graphics/Material.h"

namespace Vrumble {

/// What changes on a material for a while: its colour, and numbers that it has.
struct MaterialsChanger {
    DECLARE_RECORD(MaterialsChanger)

    bool allowRecolor = false;
    Color targetColor;
    std::vector<NamedFloat> floats;

    MaterialsChanger() = default;
    explicit MaterialsChanger(Color targetColor) : targetColor(targetColor) {}

    /// Disposing the result brings back what the material had before.
    Disposable Change(Material& material) const;
    /// Removes numbers that repeat an earlier one's name. Whether there were any.
    bool TryDistinctProperties() { return TryDistinct(floats); }
};

}  // namespace Vrumble
