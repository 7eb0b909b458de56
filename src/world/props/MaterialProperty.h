#pragma once

#include <cstdint>
#include <string>

#include "engine/math/Color.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// A colour that a prop can change, and change back.
struct MaterialProperty {
    REFLECT_RECORD(MaterialProperty, FIELDS(id, materialID, target))

    std::string id;
    std::int32_t materialID = 0;  ///< which of the renderer's materials
    Engine::Color target;

    Engine::Color old;  ///< what it was when the prop was created
};

}  // namespace Vrumble
