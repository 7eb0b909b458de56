#pragma once

#include <vector>

#include "engine/assets/Asset.h"
#include "engine/math/Color.h"
#include "engine/math/Vector2.h"

namespace Engine {

/// The same text in one colour, several times behind itself, so that it stands out from any picture.
class TextShadow final : public Asset {
    DECLARE_TYPE(TextShadow)
public:
    Color color{0.169f, 0.137f, 0.278f};
    std::vector<Vector2> shifts;  ///< units
};

}  // namespace Engine
