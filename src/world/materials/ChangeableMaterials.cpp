#include "world/materials/ChangeableMaterials.h"

#include <set>

namespace Vrumble {

void ChangeableMaterials::Change(DisposableSet& container) const {
    std::set<const Material*> changed;  // a second change would remember the first as the material's own look
    for (Material* material : materials)
        if (material && changed.insert(material).second) container.Add(changer.Change(*material));
}

bool ChangeableMaterials::TryDistinct() {
    const bool hadMaterials = Vrumble::TryDistinct(materials), hadNumbers = changer.TryDistinctProperties();
    return hadMaterials || hadNumbers;
}

}  // namespace Vrumble
