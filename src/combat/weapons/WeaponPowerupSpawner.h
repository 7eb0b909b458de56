#pragma once

#include <vector>

#include "combat/weapons/assets/PowerapableWeaponsSettings.h"
#include "combat/weapons/assets/WeaponEntry.h"
#include "core/sound/SoundActivator.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Collider;
}

namespace Vrumble::WeaponSystem {

/// A crate that mounts a random weapon on the player's car when that enters its trigger.
class WeaponPowerupSpawner final : public Component, public ITriggerReceiver {
    DECLARE_TYPE(WeaponPowerupSpawner)
protected:
    void OnStart() override;

private:
    void OnTriggerEnter(Collider& other) override;
    void Disappear();
    void Respawn();

    WeaponCollectionType collectionType = WeaponCollectionType::Freeride;
    bool respawnable = false;
    float respawnTime = 10;  ///< seconds
    SoundActivator sound;    ///< of being taken

    Handle<Collider> trigger;
    std::vector<WeaponEntry> availables;
};

}  // namespace Vrumble::WeaponSystem
