/*
 * Creates a powerup from the name in the designer's data, which is reported at the start if it is
 * unknown.
 */
#include "combat/pickups/PowerupActivator.h"

#include "combat/DesignerMistake.h"
#include "combat/powerups/PowerupName.h"
#include "core/names/NameAnnotation.h"

namespace Vrumble {

DEFINE_TYPE(PowerupActivator, BASES(BasePowerupActivator) NAMED_FIELD(typeName, PowerupPopup()))

void PowerupActivator::OnStart() {
    if (!PowerupName(typeName).Exists()) ReportDesignerMistake(*this, "there is no powerup \"" + typeName + '"');
}

Powerup::Pointer PowerupActivator::CreatePowerup() const {
    // Null for an unknown name makes the base's Activate do nothing.
    return PowerupName(typeName).Exists() ? Powerup::Create(typeName) : nullptr;
}

}  // namespace Vrumble
