#pragma once

#include <vector>

#include "core/graphics/MaterialsChanger.h"

namespace Vrumble {

/// One change for many materials.
class ChangeableMaterials {
    REFLECT_RECORD(ChangeableMaterials, FIELDS(changer, materials))
public:
    const MaterialsChanger& Changer() const { return changer; }
    int Count() const { return static_cast<int>(materials.size()); }

    /// The container brings everything back.
    void Change(DisposableSet& container) const;
    /// Removes materials and numbers that come twice. Whether there were any.
    bool TryDistinct();

private:
    MaterialsChanger changer{Color::White()};
    std::vector<Handle<Material>> materials;
};

}  // namespace Vrumble
