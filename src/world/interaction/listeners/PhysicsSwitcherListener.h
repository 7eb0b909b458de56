#pragma once

#include "world/interaction/listeners/BaseListenerComponent.h"
#include "world/interaction/listeners/PhysicsSwitcher.h"

namespace Vrumble {

/// Lets a thing fall, or holds it again.
class PhysicsSwitcherListener final : public BaseListenerComponent {
    DECLARE_TYPE(PhysicsSwitcherListener)
protected:
    void OnValidationSucceed(const Interaction&) override { physicSwitcher->SwitchState(); }

private:
    Handle<PhysicsSwitcher> physicSwitcher;
};

}  // namespace Vrumble
