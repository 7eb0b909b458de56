#include "ride/police/EnemyOverscreenPunisher.h"

#include "carlogic/CarExtensions.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {
namespace {

constexpr float ViewMargin = 0.5f;  ///< m beyond the picture's edge that still count as seen

}  // namespace

void EnemyOverscreenPunisher::AddEnemy(VehicleController& enemy) {
    enemies.push({&enemy, Time::Now()});
}

void EnemyOverscreenPunisher::CheckNext() {
    if (enemies.empty()) return;
    EnemyOverscreenData data = enemies.front();
    enemies.pop();
    if (!CarExtensions::IsInGame(data.enemy)) return;
    if (PhysicsExtensions::IsInCameraViewport(data.enemy->GetTransform(), ViewMargin)) {
        data.lastSeenTime = Time::Now();
    } else if (Time::Now() - data.lastSeenTime >= maxOverscreenTime) {
        return data.enemy->Crash(DamageSource::FromName("OVERSCREEN PUNISH"));
    }
    enemies.push(data);
}

}  // namespace Vrumble
