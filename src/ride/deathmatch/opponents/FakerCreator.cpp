/*
 * Turns a list of names into opponents, using up one name for each. The constructor filters the
 * names once; each later call draws one at random, builds a car for the given stats, sets up its
 * weapons, registers it and gives it an AI driver before wrapping it all in a Faker. Names don't
 * come back, so the list bounds how many opponents a ride can have.
 */
#include "ride/deathmatch/opponents/FakerCreator.h"

#include <unordered_set>
#include <utility>

#include "app/profile/Profile.h"
#include "carlogic/Rider.h"
#include "carlogic/ai/AIDemeanor.h"
#include "carlogic/ai/FakerTargetProvider.h"
#include "combat/weapons/WeaponSystemInstaller.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "ride/deathmatch/opponents/Faker.h"
#include "ride/deathmatch/settings/FakerSettings.h"
#include "ride/deathmatch/settings/FakerStats.h"
#include "ride/police/EnemySpawner.h"
#include "vehicles/VehicleController.h"
#include "vehicles/catalogue/VehicleCatalogue.h"
#include "vehicles/catalogue/assets/PlayableArcadeCarAsset.h"
#include "vehicles/registry/CarGroup.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble::Deathmatching {

FakerCreator::FakerCreator(const std::vector<std::string>& names, const FakerSettings& settings,
                           TargetGetter targetGetter)
    : settings(&settings), targetGetter(std::move(targetGetter)) {
    // Counts the names as given. Repeated ones and the player's are dropped afterwards, so nine
    // names with one pair of equals leave at most eight.
    if (names.size() < minNamesCount)
        throw OutOfRangeError(
            "names", Format("names array must have at least {0} values; current: {1}", minNamesCount, names.size()));
    VehicleCatalogue::Store();  // loading it prepares the cars' upgrade tables
    // Starting the set with the player's name makes that name count as a duplicate below.
    std::unordered_set<std::string> taken{Profile::Name()};
    for (const std::string& name : names)
        if (taken.insert(name).second) availableNames.push_back(name);
}

std::shared_ptr<Faker> FakerCreator::Create(const FakerStats& stats) {
    if (availableNames.empty()) throw InvalidOperationError("No available faker names");
    const auto chosen = availableNames.begin() + Random::Shared().Below(int(availableNames.size()));
    // The name is moved out first, because erasing invalidates the iterator.
    std::string name = std::move(*chosen);
    availableNames.erase(chosen);

    Transform& area = EnemySpawner::EnemySpawnArea();
    VehicleController& car = settings->GetCarAsset(stats).CreateVehicle(
        {.place = {area.Position(), area.Rotation(), &area}, .level = stats.carLevel, .skinName = ""});
    // Cars without a weapon system are left as they are.
    if (auto* weapons = WeaponExtensions::TryGetWeaponSystem(car)) {
        weapons->SetAllowManualShooting(false);
        weapons->SetHesitation(settings->hesitation);
    }
    VehicleRegistry::TryRegisterVehicle(car, CarGroup::Faker);
    // The getter is passed on without a move, since the next opponents' drivers need it too.
    RiderExtensions::CreateAIRider(car, settings->GetDemeanor(stats),
                                   std::make_shared<FakerTargetProvider>(car.GetTransform(), targetGetter));
    return std::make_shared<Faker>(std::move(name), stats, car);
}

}  // namespace Vrumble::Deathmatching
