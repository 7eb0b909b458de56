#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/graphics/Renderer.h"

namespace Vrumble::Common {

/// Lets all renderers of a thing wear one of its materials, by chance.
class RandomMaterialSetter final : public Component {
    DECLARE_TYPE(RandomMaterialSetter)
public:
    void SetMaterial(int index);

protected:
    void OnCreate() override;

private:
    std::vector<Handle<Material>> materials;
    std::vector<Handle<Renderer>> renderers;  ///< all shapes on and below its object when left out
};

}  // namespace Vrumble::Common
