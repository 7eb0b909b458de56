/*
 * Registers the named views with their base types; they add no fields.
 */
#include "ui/ride/abilities/NamedAbilityViews.h"

namespace Vrumble {

DEFINE_TYPE(IronHorseView, BASES(ButtonedAbilityView))
DEFINE_TYPE(TeleportationView, BASES(ButtonedAbilityView))
DEFINE_TYPE(WarmupView, BASES(AbilityView))

}  // namespace Vrumble
