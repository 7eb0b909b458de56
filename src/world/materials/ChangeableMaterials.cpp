#include "world/materials/ChangeableMaterials.h"

namespace Vrumble {

void ChangeableMaterials::Change(DisposableSet& container) const {
    for (Material* material : materials)
        if (material) container.Add(changer.Change(*material));
}

bool ChangeableMaterials::TryDistinct() {
    const bool hadMaterials = Vrumble::TryDistinct(materials), hadNumbers = changer.TryDistinctProperties();
    return hadMaterials || hadNumbers;
}

}  // namespace Vrumble
