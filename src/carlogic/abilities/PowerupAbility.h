#pragma once

#include <memory>
#include <vector>

#include "carlogic/abilities/ReloadableAbility.h"
#include "combat/powerups/Powerup.h"
#include "engine/events/Disposable.h"

namespace Vrumble {

/// An ability that gives its car some powerups for its active time.
class PowerupAbility : public ReloadableAbility {
    DECLARE_TYPE(PowerupAbility)
public:
    float ActiveDuration() const override { return duration; }
    /// Ends the ability's powerups.
    void Deactivate() override { powerupCancelations.Clear(); }

protected:
    PowerupAbility() = default;

    /// Starts the powerups without a notice.
    void ActivatePowerups(const std::vector<std::shared_ptr<Powerup>>& powerups);
    /// Top speed, torque and push, all so many times as high.
    static std::shared_ptr<Powerup> CreateSpeedUp(float coeff);

private:
    float duration = 7;  ///< seconds

    DisposableSet powerupCancelations;
};

}  // namespace Vrumble
