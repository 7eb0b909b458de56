#pragma once

#include <string>
#include <vector>

#include "combat/powerups/PowerupName.h"
#include "core/pools/ObjectTemplateSpawner.h"
#include "core/sound/SoundActivator.h"

namespace Engine {
class Collider;
}  // namespace Engine

namespace Vrumble {

class CollectablePowerup;

/// A pickup: shows its template until the player's car drives over it and gets a powerup.
class PowerupSpawner final : public ObjectTemplateSpawner<SceneObject> {
    DECLARE_TYPE(PowerupSpawner)
public:
    /// Null while there is nothing to pick up.
    const Powerup::Pointer& Offered() const { return powerup; }
    /// The full name of what each pickup counts as.
    const std::string& ScoreTypeName() const { return scoreTypeName; }

protected:
    void OnStart() override;

private:
    Routine Offer();
    Powerup::Pointer ChoosePowerup() const;
    void SetUpCollectable();
    void CheckCollision(const Collider& collider);
    void RespawnLater();

    Handle<CollectablePowerup> collectable;  ///< made from the template when none is set
    bool allowAnyExistingPowerup = true;     ///< when `typeNames` is empty
    std::string scoreTypeName = "collect.powerup";
    std::vector<PowerupName> typeNames{PowerupName()};  ///< one is drawn; any powerup when none of them is allowed
    bool respawnable = false;
    float respawnTime = 0;  ///< seconds
    SoundActivator pickUpSound;

    Powerup::Pointer powerup;
    bool isSetUp = false;
};

}  // namespace Vrumble
