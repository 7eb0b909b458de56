#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble::Legacy {

/// Halts the enemies around it.
class Stopping final : public Component {
    DECLARE_TYPE(Stopping)

public:
    void Activate();

private:
    float maxDist = 30;  ///< m
    float time = 3;      ///< seconds
};

}  // namespace Vrumble::Legacy
