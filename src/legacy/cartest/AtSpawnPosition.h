#pragma once

#include "core/Vrumble.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Moves its object, with all that is in it, to where the player's car begins.
class AtSpawnPosition final : public Component {
    DECLARE_TYPE(AtSpawnPosition)
protected:
    void OnCreate() override;
};

}  // namespace Vrumble
