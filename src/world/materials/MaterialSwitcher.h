#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/graphics/Material.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Begins with any of its materials, and goes through them in order from then on.
class MaterialSwitcher final : public Component {
    DECLARE_TYPE(MaterialSwitcher)
public:
    const std::vector<Handle<Material>>& Materials() const { return materials; }

    /// Changes the renderer beside this component, if there is one.
    void SetMaterial(int materialIndex);
    void NextMaterial();

    int index = 0;  ///< the one that came last in order; the first one, by chance, doesn't count

protected:
    void OnStart() override;

private:
    std::vector<Handle<Material>> materials;
};

}  // namespace Vrumble
