/*
 * Runs a timed cycle that sends police cars after the player. `Init` or `Begin` starts it; a step
 * then sets the timer for the next car, asks the enemy settings for a car at a point outside the
 * camera's view, registers it and launches it. The pending step lives in `spawning`, so disposing
 * that ends the cycle. Target speed, spawn area and earliest spawn time are static state, shared
 * by all spawners.
 */
#include "ride/police/EnemySpawner.h"

#include <algorithm>

#include "carlogic/ai/SimpleTargetProvider.h"
#include "combat/powerups/Shrink.h"
#include "core/base/WhileAlive.h"
#include "core/logs/Log.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/base/FirstUse.h"
#include "engine/base/Format.h"
#include "engine/events/Streams.h"
#include "engine/math/Random.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "ride/GameMode.h"
#include "ride/police/EnemyTypeSettingsSuite.h"
#include "ride/police/SpawnPlaces.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/map/IMapGeneratingProcessor.h"
#include "world/map/MapGenerator.h"

namespace Vrumble {

DEFINE_TYPE(EnemySpawner,
            BASES(DisposableBehaviour) FIELDS(spawnArea, pool, spawnDistance, spawnDistanceCoeff, radiusThreshold))

namespace {

constexpr float MaxCastHeight = 1;  ///< m; a player who flies is sought on the ground

// Outlives a single spawner, since the static methods use it without an instance.
struct Shared {
    Handle<Transform> spawnArea;
    float targetMaxSpeed = 14;      ///< m/s
    double nextAvailableSpawn = 0;  ///< game time
};
Shared shared;

Log& SpawnerLog() {
    static FirstUse<Log> log("spawner", Log::Options::Create_8KB());
    return log;
}

}  // namespace

Transform& EnemySpawner::EnemySpawnArea() {
    // Made on demand when no spawner has set an area, or when the one it set has been destroyed.
    if (!shared.spawnArea) shared.spawnArea = &SceneObject::Create("Spawn Area")->GetTransform();
    return *shared.spawnArea;
}

Transform* EnemySpawner::GetTarget() {
    return SimpleTargetProvider::Default()->GetTarget();
}

void EnemySpawner::SetTarget(Transform* value) {
    SimpleTargetProvider::SetDefaultTarget(value);
}

float EnemySpawner::GetDefaultMaxSpeed() {
    return shared.targetMaxSpeed;
}

double EnemySpawner::NextAvailableSpawnTime() {
    return shared.nextAvailableSpawn;
}

void EnemySpawner::SetNextAvailableSpawnTime(double value) {
    shared.nextAvailableSpawn = value;
}

// Spawning is allowed unless a district's processor has a policy other than the default; a missing
// district or processor doesn't forbid it.
bool EnemySpawner::CheckSpawnAllowing() {
    const MapGenerator* district = MapGenerator::Instance();
    return !district || !district->Processor() ||
           district->Processor()->GetEnemySpawnPolicy() == EnemySpawnPolicy::Default;
}

void EnemySpawner::OnCreate() {
    shared.spawnArea = spawnArea;
    enemyTypes = &EnemyTypeSettingsSuite::Current().GetActualSettings();
    if (!CheckSpawnAllowing()) return;
    // Where spawning isn't allowed, the punisher stays empty and no cars are made in advance.
    overscreenPunisher.emplace(enemyTypes->MaxOverScreenTime());
    if (pool) enemyTypes->PreCreateCops(*pool);
}

void EnemySpawner::OnFrame() {
    // One car is checked per frame, so with 10 cars in the queue each has its turn about every
    // tenth frame.
    if (overscreenPunisher) overscreenPunisher->CheckNext();
}

void EnemySpawner::Init(VehicleController& target) {
    SetTarget(&target.GetTransform());
    shared.targetMaxSpeed = target.GetEngine().MaxSpeed();
    StopSpawning();
    // The first car comes after the first delay plus one interval: with 5 s and 3 s, after 8 s.
    if (CheckSpawnAllowing()) After(enemyTypes->FirstSpawnDelay(), &EnemySpawner::SpawnAfterCalculatedInterval);
}

void EnemySpawner::Begin() {
    StopSpawning();
    if (CheckSpawnAllowing()) SpawnAndContinueCycle();
}

float EnemySpawner::SpawnInterval() const {
    return enemyTypes->GetSpawnInterval(GameMode::TimeSinceStart());
}

void EnemySpawner::After(double seconds, void (EnemySpawner::*step)()) {
    spawning = Streams::Timer(seconds).Subscribe(WhileAlive(*this, [step](EnemySpawner& self) { (self.*step)(); }));
}

void EnemySpawner::SpawnAfterCalculatedInterval() {
    After(SpawnInterval(), &EnemySpawner::SpawnAndContinueCycle);
}

void EnemySpawner::SpawnAndContinueCycle() {
    const Transform* player = GetTarget();
    // The cycle ends here when the player is gone, and takes `Init` or `Begin` to start again.
    if (!player) return;
    const double toWait = NextAvailableSpawnTime() - Time::Now();
    // At game time 100 with spawning barred until 104, this waits 4 s and then checks again, as
    // the bar may have been moved meanwhile.
    if (toWait > 0) return After(toWait, &EnemySpawner::SpawnAndContinueCycle);
    // The next timer is set before the spawn, so an attempt that finds no free type or no place
    // doesn't break the cycle.
    SpawnAfterCalculatedInterval();
    SpawnRelateTarget(*player);
}

void EnemySpawner::SpawnRelateTarget(const Transform& player) {
    SpawnerLog().RestartTimer();
    VehicleController* car = enemyTypes->SpawnRandomAvailable(
        player,
        [&](Vector3, Vector3 direction, float leastAngle) { return GetSpawnPoint(player, direction, leastAngle); });
    SpawnerLog().SaveTimeAndReset(Format("enemy {0} spawned at", car ? car->Name() : "(none)"));
    if (!car) return;
    VehicleRegistry::TryRegisterVehicle(*car, CarGroup::Cop);
    car->GetTransform().SetParent(&EnemySpawnArea());
    // Drops cars that are out of the game, so that the list doesn't grow for the whole ride.
    std::erase_if(spawned, [](const auto& each) { return !CarExtensions::IsInGame(each); });
    spawned.push_back(car);
    // The settings deliver the car with its driver but at rest; it has to be started here.
    car->Launch();
    if (Shrink::ShouldShrink()) Shrink::ShrinkCar(*car);
    if (overscreenPunisher) overscreenPunisher->AddEnemy(*car);
}

std::optional<Vector3> EnemySpawner::GetSpawnPoint(const Transform& target, Vector3 direction, float leastAngle) {
    const Vector3 player = target.Position();
    // A player at height 6 is treated as being at 1, while one at -2 keeps that height.
    const Vector3 origin = PhysicsExtensions::SetY(player, std::min(player.y, MaxCastHeight));
    // Pushes the distance out in steps, such as 20, 22.5, 25, until the point is out of view. The
    // result is kept for later cars and isn't reduced again. `radiusThreshold` has to be above
    // zero for the distance to grow.
    while (PhysicsExtensions::IsInCameraViewport(origin + direction * spawnDistance, radiusThreshold))
        spawnDistance += radiusThreshold;
    // With the defaults this adds up to 2.5 / 0.3, about 8.3 m, so cars start between 20 and 28.3
    // m away.
    const float further = Random::Shared().Real(0, radiusThreshold / spawnDistanceCoeff);
    return SpawnPlaces::FindNear(origin + direction * (spawnDistance + further), origin, radiusThreshold,
                                 {target.Forward(), leastAngle});
}

// Removes the cars without calling `Crash` on them. A running cycle goes on, so `StopSpawning` is
// needed as well to keep the road empty.
void EnemySpawner::RemoveAll() {
    for (VehicleController* car : spawned) {
        if (!CarExtensions::IsInGame(car)) continue;
        car->TurnOff();
        Destroy(&car->Owner());
    }
    spawned.clear();
}

}  // namespace Vrumble
