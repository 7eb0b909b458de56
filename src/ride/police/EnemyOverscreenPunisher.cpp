#include "ride/police/EnemyOverscreenPunisher.h"

#include "core/physics/PhysicsExtensions.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {
namespace {

constexpr float ViewMargin = 0.5f;  ///< m beyond the picture's edge that still count as seen
constexpr float LowestGround = -3;  ///< m; who is below has been left behind, where the district is no longer built

/// Nobody sees the wreck, so it goes at once and makes room.
void Remove(VehicleController& enemy) {
    enemy.Crash(DamageSource::FromName("OVERSCREEN PUNISH"));
    Destroy(&enemy.Owner());
}

}  // namespace

void EnemyOverscreenPunisher::AddEnemy(VehicleController& enemy) {
    enemies.push({&enemy, Time::Now()});
}

void EnemyOverscreenPunisher::CheckNext() {
    if (enemies.empty()) return;
    EnemyOverscreenData data = enemies.front();
    enemies.pop();
    if (!CarExtensions::IsInGame(data.enemy)) return;
    const Transform& place = data.enemy->GetTransform();
    if (PhysicsExtensions::IsInCameraViewport(place, ViewMargin)) data.lastSeenTime = Time::Now();
    const bool isLost = Time::Now() - data.lastSeenTime >= maxOverscreenTime || place.Position().y < LowestGround;
    if (isLost) return Remove(*data.enemy);
    enemies.push(data);
}

}  // namespace Vrumble
