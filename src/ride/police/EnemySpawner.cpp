#include "ride/police/EnemySpawner.h"

#include "engine/scene/SceneObject.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {
namespace {

struct State {
    Handle<Transform> target;
    Handle<Transform> spawnArea;
    float targetMaxSpeed = 14;  ///< m/s
    double nextSpawnTime = 0;   ///< game time
};
State state;

}  // namespace

DEFINE_TYPE(EnemySpawner, BASES(DisposableBehaviour))

void EnemySpawner::Init(VehicleController& target) {
    SetTarget(&target.GetTransform());
    state.targetMaxSpeed = target.GetEngine().MaxSpeed();
}

void EnemySpawner::StopSpawning() {}

void EnemySpawner::RemoveAll() {}

Transform& EnemySpawner::EnemySpawnArea() {
    if (!state.spawnArea) state.spawnArea = &SceneObject::Create("Spawn Area")->GetTransform();
    return *state.spawnArea;
}

Transform* EnemySpawner::GetTarget() {
    return state.target;
}

void EnemySpawner::SetTarget(Transform* value) {
    state.target = value;
}

float EnemySpawner::GetDefaultMaxSpeed() {
    return state.targetMaxSpeed;
}

double EnemySpawner::NextAvailableSpawnTime() {
    return state.nextSpawnTime;
}

void EnemySpawner::SetNextAvailableSpawnTime(double value) {
    state.nextSpawnTime = value;
}

}  // namespace Vrumble
