/*
 * Gives the player's car a random weapon from a collection on contact, then disappears and, if
 * respawnable, comes back after a delay. Whether the trigger is enabled is the state that the
 * steps share: enabled means that the pickup can be taken.
 */
#include "combat/weapons/WeaponPowerupSpawner.h"

#include "combat/weapons/WeaponSystemInstaller.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(WeaponPowerupSpawner, BASES(Component) FIELDS(collectionType, respawnable, respawnTime, sound))

void WeaponPowerupSpawner::OnStart() {
    trigger = Get<Collider>();
    availables = PowerapableWeaponsSettings::Current().GetAvailables(collectionType);
}

void WeaponPowerupSpawner::OnTriggerEnter(Collider& other) {
    // The car's other colliders enter in the same step, and find the trigger switched off.
    if (!trigger || !trigger->IsEnabled() || !CarExtensions::IsPlayer(other)) return;
    const VehicleController* car = VehicleRegistry::CurrentPlayer();
    WeaponSystemInstaller* installer =
        CarExtensions::IsInGame(car) ? WeaponExtensions::TryGetWeaponSystem(*car) : nullptr;
    // The pickup stays when the car has no weapon system or no weapon could be placed.
    if (installer && installer->PlaceRandomAvailableWeapon(availables, true)) Disappear();
}

void WeaponPowerupSpawner::Disappear() {
    constexpr float UsualRespawnTime = 10;  // seconds
    // Has to happen at once, while the object itself stays active until the next frame.
    trigger->SetEnabled(false);
    if (!sound.clipName.empty()) sound.Play();
    // Reads the trigger at that moment, so a respawn that came first isn't undone.
    Own(Streams::NextFrame().Subscribe([this](Unit) { Owner().SetActive(trigger->IsEnabled()); }));
    // A time of zero or less means the usual 10 seconds.
    if (respawnable)
        Own(Streams::Timer(respawnTime > 0 ? respawnTime : UsualRespawnTime).Subscribe([this](Unit) { Respawn(); }));
}

void WeaponPowerupSpawner::Respawn() {
    // Enabled before the object is, so a hiding step still to come finds the pickup available and
    // leaves it active.
    trigger->SetEnabled(true);
    Owner().SetActive(true);
}

}  // namespace Vrumble::WeaponSystem
