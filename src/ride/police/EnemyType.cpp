/*
 * Supplies cars of one kind within a limit, and pays out when the player sees one wrecked. A spawn
 * takes a car made in advance if one is left, or else builds a new one, then lists it and gives it
 * a driver. The list of handles is what the limit is checked against, so `IsAvailableToSpawn`
 * should be asked before `Spawn`, which doesn't check it.
 */
#include "ride/police/EnemyType.h"

#include <algorithm>

#include "carlogic/Rider.h"
#include "engine/scene/SceneObject.h"
#include "ride/police/Pursuit.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

PursuitInfo EnemyType::WantedInfo() const {
    return PursuitInfo::GetInstance(asset ? asset->CopMetadata() : nullptr);
}

bool EnemyType::IsAvailableToSpawn() {
    // Handles of destroyed cars have become null and free their room here. With a limit of 3, two
    // running cars and one wreck still lying there leave no room.
    std::erase(spawned, nullptr);
    return asset && int(spawned.size()) < maxCount && WantedInfo().IsActualRank();
}

// Needs an asset, which `IsAvailableToSpawn` has checked for. Without metadata the defaults apply.
SpawnInfo EnemyType::GetSpawnInfo() const {
    const CopAIMetadata* metadata = asset->CopMetadata();
    return metadata ? metadata->spawnInfo : SpawnInfo();
}

VehicleController& EnemyType::Spawn(Vector3 position) {
    VehicleController* ready = TakePreCreated();
    if (ready) {
        // Moved while still inactive and without physics, so the car doesn't appear at its resting
        // place first.
        ready->GetTransform().SetPosition(position);
        ready->Owner().SetActive(true);
        ready->EnablePhysics();
    }
    VehicleController& car = ready ? *ready : CreateAI(position);
    spawned.push_back(&car);
    const CopAIMetadata* metadata = asset->CopMetadata();
    if (metadata && metadata->demeanor) RiderExtensions::CreateAIRider(car, *metadata->demeanor);
    return car;
}

void EnemyType::PreCreate(Transform& container, int count) {
    // Forgets the cars of an earlier call without destroying them.
    preCreated = {};
    if (!asset) return;
    for (int i = 0; i < count; ++i) {
        VehicleController& car = CreateAI({});
        car.GetTransform().SetParent(&container);
        car.DisablePhysics();
        car.Owner().SetActive(false);
        preCreated.push(&car);
    }
}

/// Cars of earlier rides are gone.
VehicleController* EnemyType::TakePreCreated() {
    // A handle whose car has been destroyed is null, and is thrown away on the way to one that
    // still exists.
    while (!preCreated.empty()) {
        const Handle<VehicleController> car = preCreated.front();
        preCreated.pop();
        if (car) return car;
    }
    return nullptr;
}

VehicleController& EnemyType::CreateAI(Vector3 position) const {
    VehicleController& car = asset->CreateVehicle({.place = position});
    // The reward values are copied into the handler, because this object may be gone when the car
    // crashes: applying new settings clears the list of types. The car keeps the values from when
    // it was made, even if it waits in the queue for long.
    car.Crashed()
        .Subscribe([&car, wantedInfo = WantedInfo(), vrumbleReward = vrumbleReward,
                    scoreTypeName = scoreTypeName](const DamageSource&) {
            if (CarExtensions::IsSeen(car)) OnCrash(car, wantedInfo, vrumbleReward, scoreTypeName);
        })
        .KeepForever();
    return car;
}

void EnemyType::OnCrash(const VehicleController& car, const PursuitInfo& wantedInfo, std::uint32_t vrumbleReward,
                        const std::string& scoreTypeName) {
    Pursuit::GainPoints(wantedInfo.pursuitPointsReward);
    ScoreSystem::Score::GainComboAffectedVrumblePoints(car.ModelName(), vrumbleReward, car.GetTransform().Position(),
                                                       false);
    const auto* type = ScoreSystem::ScoreType::FromNameSupportsLegacy(scoreTypeName);
    // A score type name that isn't known leaves the points in place and skips the count.
    if (type) ScoreSystem::Score::Achieve(*type, 1);
}

}  // namespace Vrumble
