/*
 * Starts a list of powerups on the car for the ability's duration and stores a cancelation for
 * each, so that clearing the set ends them early.
 */
#include "carlogic/abilities/PowerupAbility.h"

#include "combat/powerups/SpeedUp.h"

namespace Vrumble {

DEFINE_TYPE(PowerupAbility, BASES(ReloadableAbility) FIELDS(duration))

void PowerupAbility::ActivatePowerups(const std::vector<Powerup::Pointer>& powerups) {
    Powerup::ActivateOptions options(duration);
    options.gui = Powerup::GUIType::None;
    for (const Powerup::Pointer& powerup : powerups) {
        powerup->TrySetTarget(*controller);
        powerup->Activate(options);
        // The capture shares ownership, so the powerup outlives the caller's list for as long as
        // its cancelation is kept.
        powerupCancelations.Add(Disposable([powerup] { powerup->Dispose(); }));
    }
}

Powerup::Pointer PowerupAbility::CreateSpeedUp(float coeff) {
    const auto speedUp = Powerup::Create<SpeedUp>();
    speedUp->MaxSpeedMultiplier = speedUp->TorqueMultiplier = speedUp->BoostMultiplier = coeff;
    return speedUp;
}

}  // namespace Vrumble
