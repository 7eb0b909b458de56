#pragma once

#include "core/Vrumble.h"
#include "engine/math/Vector3.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Tells how large the thing is that it belongs to.
class SizeInfoHolder final : public Component {
    DECLARE_TYPE(SizeInfoHolder)
public:
    float Radius() const { return radius; }
    Vector3 Offset() const { return offset; }

private:
    float radius = 0.5f;  ///< m
    Vector3 offset;       ///< m, of its middle
};

}  // namespace Vrumble
