/*
 * Fits out one opponent's car with a single bonus. A badly damaged car may be given a repair;
 * every other outcome goes on to the common choice between a weapon and a random powerup. Powerups
 * are made and aimed at the car in one step and activated in another, so the same creation code
 * serves both paths. The car is dereferenced without a check, so callers must pass an opponent
 * whose car still exists.
 */
#include "ride/deathmatch/opponents/FakerBonusDistributor.h"

#include <array>
#include <memory>
#include <string>

#include "combat/powerups/BigBoy.h"
#include "combat/powerups/Ghost.h"
#include "combat/powerups/Powerup.h"
#include "combat/powerups/Repair.h"
#include "combat/powerups/Shield.h"
#include "combat/powerups/SpeedUp.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "combat/weapons/assets/PowerapableWeaponsSettings.h"
#include "combat/weapons/assets/WeaponAsset.h"
#include "core/collections/RandomItem.h"
#include "engine/base/Format.h"
#include "engine/events/Disposable.h"
#include "engine/types/TypeInfo.h"
#include "ride/deathmatch/DeathmatchLog.h"
#include "ride/deathmatch/opponents/Faker.h"
#include "vehicles/VehicleController.h"

namespace Vrumble::Deathmatching {

namespace {

void ActivateFakerPowerup(Powerup& powerup) {
    Powerup::ActivateOptions options("faker_distribution");
    // The effect works on an opponent's car, so it asks for no GUI.
    options.gui = Powerup::GUIType::None;
    powerup.Activate(options);
}

}  // namespace

Powerup::Pointer FakerBonusDistributor::CreatePowerup(VehicleController& target, const TypeInfo& type) {
    const Powerup::Pointer powerup = Powerup::Create(type);
    powerup->TrySetTarget(target);
    // The car holds the powerup only weakly, so one that has already ended isn't kept in memory
    // until the car goes.
    target.Own(Disposable([weak = std::weak_ptr(powerup)] {
        if (const auto running = weak.lock()) running->Dispose();
    }));
    return powerup;
}

Powerup::Pointer FakerBonusDistributor::CreateRandomPowerup(VehicleController& target) {
    const std::array types{&TypeOf<Repair>(), &TypeOf<BigBoy>(), &TypeOf<SpeedUp>(), &TypeOf<Shield>(),
                           &TypeOf<Ghost>()};
    return CreatePowerup(target, *GetRandomItem(types));
}

void FakerBonusDistributor::DistribureRandom(Faker& faker) const {
    constexpr float BadlyDamaged = 0.6f;
    // The repair is rolled only for integrity below 0.6: a car at 0.7 goes straight to the common
    // choice, one at 0.5 gets there only if the roll fails.
    if (faker.Car()->Hull().RelativeIntegrity() >= BadlyDamaged || !stats.IsRolledRepair())
        return CommonlyChooseBonus(faker);
    ActivateFakerPowerup(*CreatePowerup(*faker.Car(), TypeOf<Repair>()));
    faker.ChangeMood(2);
    DeathmatchLog::Print("faker " + faker.Name() + " rolled Repair bonus!");
}

void FakerBonusDistributor::CommonlyChooseBonus(const Faker& faker) const {
    const std::string prefix = "faker " + faker.Name() + " gaining bonus: ";
    // A rolled powerup and a car without a weapon system both give null here, and so fall through
    // to the powerup below.
    if (WeaponSystemInstaller* weapons =
            stats.IsPowerupRolled() ? nullptr : WeaponExtensions::TryGetWeaponSystem(*faker.Car())) {
        const auto all = WeaponSystem::PowerapableWeaponsSettings::Current().All();
        // One entry is drawn and there is no second try. The fit is tested before anything is
        // removed, so a car it doesn't suit keeps its weapons.
        if (const auto* entry = all.empty() ? nullptr : &GetRandomItem(all); entry && weapons->Fits(*entry)) {
            weapons->Init(true);  // a car that has never been in the world would still mount its own
            weapons->RemoveAll();
            weapons->TryInstallWeapon(*entry, false);
            return DeathmatchLog::Print(prefix + "weapon " + entry->weaponAsset->Name());
        }
    }
    const Powerup::Pointer powerup = CreateRandomPowerup(*faker.Car());
    ActivateFakerPowerup(*powerup);
    DeathmatchLog::Print(prefix + Format("powerup {0}", powerup->GetType().name));
}

}  // namespace Vrumble::Deathmatching
