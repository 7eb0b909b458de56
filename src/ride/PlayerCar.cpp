/*
 * Builds the player's car from a catalogue asset and sets it up in one go: level and skin from the
 * garage, a rider fed by player input, targeting for its weapons, then registration as the player.
 * When the car is destroyed, the handler set here leads to `PlayerCrash::OnPlayerCrash`, which
 * does the bookkeeping.
 */
#include "ride/PlayerCar.h"

#include "carlogic/Rider.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "core/logs/Log.h"
#include "economy/garage/Garage.h"
#include "engine/base/Format.h"
#include "ride/PlayerCrash.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

VehicleController& PlayerCar::CreatePlayer(const Placement& place) {
    return CreatePlayerFromAsset(VehicleCatalogue::GetCurrentPlayerAsset(), place);
}

VehicleController& PlayerCar::CreatePlayerFromAsset(const PlayableArcadeCarAsset& asset, const Placement& place) {
    const std::string model = asset.ModelName();
    const int level = Garage::GetCurrentLevel(model);
    VehicleController& car =
        asset.CreateVehicle({.place = place, .level = level, .skinName = Garage::GetLastSkin(model)});
    car.View()->ActualizeProgressionElements(level);
    RiderExtensions::CreateRider(car, DriveInputSources::PlayerInput);
    // A car may come without a weapon system; this step is left out then.
    if (WeaponSystemInstaller* weapons = WeaponExtensions::TryGetWeaponSystem(car)) {
        weapons->ExcludeSelf();
        weapons->SetTargetSeeker(WeaponSystem::TargetSeeker::AITargetSeeker());
    }
    VehicleRegistry::RegisterPlayer(&car);
    // Tied to this car's body, so each new player car needs its own handler.
    VehicleRegistry::RegisterSpecialDestroyHandler(*car.GetBody(), PlayerCrash::OnPlayerCrash);
    Log::Console(Format("player spawned at {0}, {1}, {2}", place.position.x, place.position.y, place.position.z));
    return car;
}

}  // namespace Vrumble
