/*
 * Gives some abilities a view type of their own, with the behaviour inherited from the base.
 */
#pragma once

#include "ui/ride/abilities/AbilityView.h"
#include "ui/ride/abilities/ButtonedAbilityView.h"

namespace Vrumble {

// Views that differ only in their templates.

class IronHorseView final : public ButtonedAbilityView {
    DECLARE_TYPE(IronHorseView)
};

class TeleportationView final : public ButtonedAbilityView {
    DECLARE_TYPE(TeleportationView)
};

class WarmupView final : public AbilityView {
    DECLARE_TYPE(WarmupView)
protected:
    // Has to be defined because the base leaves it pure; updates change nothing here.
    void UpdateView() override {}
};

}  // namespace Vrumble
