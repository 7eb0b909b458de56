#pragma once

#include "carlogic/abilities/ReloadableAbility.h"
#include "combat/explosions/Force.h"

namespace Vrumble {

/// Throws the car straight up.
class Jump final : public ReloadableAbility {
    DECLARE_TYPE(Jump)
protected:
    void ApplyEffect() override;

private:
    Force force;
};

}  // namespace Vrumble
