#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Destroys its object after some game time in which it was active.
class MGE_DestroyThisTimed final : public Component {
    DECLARE_TYPE(MGE_DestroyThisTimed)

protected:
    void OnFrame() override;

private:
    float destroyTime = 5;  ///< seconds
    float time = 0;
};

}  // namespace Vrumble
