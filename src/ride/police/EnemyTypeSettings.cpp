/*
 * Chooses which police car comes next, and holds the set of types it chooses from. A spawn draws
 * one of the types that are free at the current rank, turns the player's heading by that type's
 * angle, lets the caller find a point in that direction, and then builds and configures the car.
 * The set can be exported as plain data and replaced by such data, which is checked against limits
 * first. Replacing it discards the type objects with their car lists, so cars should be made in
 * advance after that.
 */
#include "ride/police/EnemyTypeSettings.h"

#include <algorithm>
#include <cmath>

#include "core/logs/Log.h"
#include "core/names/Literals.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "ride/police/EnemyCarsMap.h"
#include "ride/police/Pursuit.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(EnemyTypeSettings, BASES(ScriptableSettings<>) FIELDS(spawnTimings, enemies, preCreationValue,
                                                                  maxOverScreenTime, configuratorAsset))

namespace {

constexpr float StraightAhead = 15;  ///< degrees from the player's heading

}  // namespace

void EnemyTypeSettings::PreCreateCops(Transform& container) {
    if (preCreationValue == 0) return;
    container.Owner().SetActive(true);
    // A type with a limit of 3, a `duringRank` of 2 and a `preCreationValue` of 1 gets 6 cars.
    for (EnemyType& type : enemies)
        type.PreCreate(container, type.MaxCount() * type.WantedInfo().duringRank * preCreationValue);
}

bool EnemyTypeSettings::Has(const std::string& scoreTypeName) const {
    return std::ranges::find(enemies, scoreTypeName, &EnemyType::ScoreTypeName) != enemies.end();
}

// Adds up the limits rank by rank and keeps the largest sum. If rank 0 allows 4 cars, rank 1
// allows 4 + 3 and rank 2 allows 3, the result is 7, since types of different ranks aren't added
// together.
int EnemyTypeSettings::MaxTotalSimultaneouslyEnemies() const {
    int most = 0;
    for (int rank = 0; rank < Pursuit::MaxRankEver; ++rank) {
        int cars = 0;
        for (const EnemyType& type : enemies)
            if (type.IsAvailableToSpawnAtRank(rank)) cars += type.MaxCount();
        most = std::max(most, cars);
    }
    return most;
}

// The pointers lead into `enemies` and are void once `Apply` has refilled it.
std::vector<EnemyType*> EnemyTypeSettings::GetAvailablesToSpawn() {
    std::vector<EnemyType*> available;
    for (EnemyType& type : enemies)
        if (type.IsAvailableToSpawn()) available.push_back(&type);
    return available;
}

// Turns about the vertical axis alone, so the direction is level however the player's car is
// tilted.
Vector3 EnemyTypeSettings::GetDirection(float playerDirAngle) {
    return Quaternion::Euler(0, playerDirAngle, 0) * Vector3::Forward();
}

VehicleController* EnemyTypeSettings::SpawnRandomAvailable(const Transform& player, const PointFunc& pointFunc) {
    const std::vector<EnemyType*> available = GetAvailablesToSpawn();
    if (available.empty()) {
        Log::Console(Format("there's no enemy to {0} pursuit rank", Pursuit::Rank()));
        return nullptr;
    }
    // Each available type has the same chance, whatever its limit.
    EnemyType& type = *available[std::size_t(Random::Shared().Below(int(available.size())))];
    const SpawnInfo spawnInfo = type.GetSpawnInfo();
    const float angle = spawnInfo.GetSpawnAngle();
    // A heading of 90 degrees and a spawn angle of 30 give 120.
    const Vector3 direction = GetDirection(player.Rotation().EulerAngles().y + angle);
    const auto place = pointFunc(player.Position(), direction, spawnInfo.LeastSpawnAngle());
    // Checked before the car is made, so a failed search uses up neither a waiting car nor room in
    // the type.
    if (!place) return nullptr;
    VehicleController& car = type.Spawn(*place);
    Configure(car, type);
    // During a punishment, a car at -10 degrees gets the postfix and one at 15 doesn't.
    if (SpawnInfo::IsPunish() && std::abs(angle) < StraightAhead)
        car.Owner().SetName(car.Owner().Name() + Literals::POSTFIX::PUNISH);
    return &car;
}

void EnemyTypeSettings::Configure(VehicleController& car, const EnemyType& type) const {
    // The type's own configurator goes before the common one; with neither, the car stays as it
    // was built.
    const VehicleConfiguratorAsset* configurator = type.Configurator() ? type.Configurator() : configuratorAsset.Get();
    if (!configurator) return;
    // The car is already listed with its type. If the exception got out, the caller would never
    // receive the car, and so would not register or launch it.
    try {
        configurator->Configure(car);
    } catch (...) {  // it drives as well without
        Console::Exception(std::current_exception());
    }
}

// Types without an asset are left out, as there is no name to send for them. Score type names and
// configurators aren't part of the data.
EnemyTypeSettings::ConfigableData EnemyTypeSettings::GetConfigableData() const {
    ConfigableData result{spawnTimings, {}, preCreationValue};
    for (const EnemyType& type : enemies)
        if (type.Asset())
            result.enemies.push_back({type.MaxCount(), EnemyCarsMap::Convert(*type.Asset()), type.VrumbleReward()});
    return result;
}

void EnemyTypeSettings::ConfigableData::CheckLimits() const {
    constexpr std::int64_t MostCars = 100;      // on the road at once, and made in advance for one rank
    constexpr std::uint32_t MostReward = 1000;  // points for a wreck, which the combo multiplies
    std::int64_t cars = 0;
    for (const EnemyType_FromConfig& type : enemies) {
        // Counting at least 1 per type keeps a negative limit from hiding others, and bounds the
        // number of entries too: limits of 60, -50 and 30 count as 60 + 1 + 30 = 91. The 64-bit
        // sum has room for large limits.
        cars += std::max(type.maxCount, 1);
        if (type.vrumbleReward > MostReward)
            throw DataError(Format("a police set with a vrumbleReward of {0} is refused", type.vrumbleReward));
    }
    // 40 cars with a `preCreationValue` of 2 make 80 and pass; with 3 they make 120 and are
    // refused.
    if (cars > MostCars || preCreationValue < 0 || cars * preCreationValue > MostCars)
        throw DataError(
            Format("a police set of {0} cars with preCreationValue {1} is refused", cars, preCreationValue));
}

void EnemyTypeSettings::Apply(const ConfigableData& data, const EnemyCarsMap& cars) {
    // Throws before anything has been changed, so a refused set leaves the current one in force.
    data.CheckLimits();
    spawnTimings = data.timings;
    preCreationValue = data.preCreationValue;
    // The new types have no configurator of their own either, so their cars are spawned without
    // any configuring.
    configuratorAsset = nullptr;
    enemies.clear();
    for (const EnemyType_FromConfig& type : data.enemies) {
        if (VehicleAsset* asset = cars.ConvertBack(type.assetName)) {
            enemies.emplace_back(type.maxCount, *asset, type.vrumbleReward);
        } else {
            // An unknown name costs just its own entry; the rest of the set still applies.
            Log::Warning(Format("{0}: no police car is called \"{1}\"", Name(), type.assetName));
        }
    }
}

}  // namespace Vrumble
