#pragma once

#include "core/effects/ActivableEffectHost.h"

namespace Vrumble {

/// Shows its object while it goes on: a muzzle's flash, sparks.
class ActiveStateEffect final : public ActivableEffectHost {
    DECLARE_TYPE(ActiveStateEffect)
protected:
    void OnActivate() override;
    void OnDeactivate() override;

private:
    bool inverseEffect = false;  ///< hides it instead
};

}  // namespace Vrumble
