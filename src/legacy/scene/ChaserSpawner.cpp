#include "legacy/scene/ChaserSpawner.h"

#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Random.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "legacy/Controller.h"
#include "legacy/cars/AI.h"
#include "legacy/cars/Car_old.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(ChaserSpawner, BASES(Component) FIELDS(chasers, interval, maxCount, distance, lostDistance))

void ChaserSpawner::OnFrame() {
    Car_old* player = Car_old::Player();
    if (!player || chasers.empty() || Controller::GameState() != Controller::GameStates::Game) return;
    const std::vector<Car_old*> enemies = Car_old::Enemies();
    for (Car_old* enemy : enemies)
        if (Distance(enemy->GetTransform().Position(), player->GetTransform().Position()) > lostDistance)
            Destroy(&enemy->Owner());

    waited += Time::Delta();
    if (waited >= interval && int(enemies.size()) < maxCount && TrySpawn(*player)) waited = 0;
}

/// Never straight ahead, where the player would have no time to turn.
bool ChaserSpawner::TrySpawn(Car_old& player) {
    constexpr float ViewMargin = 4;  // m
    const Vector3 way = Quaternion::Euler(0, Random::Shared().Real(60, 300), 0) * player.GetTransform().Forward();
    const Vector3 place = PhysicsExtensions::SetY(player.GetTransform().Position() + way * distance, 0.1f);
    if (PhysicsExtensions::IsInCameraViewport(place, ViewMargin)) return false;
    if (!Physics::OverlapBox(place + Vector3::Up(), {10, 1, 10}).empty()) return false;

    const int kind = Random::Shared().Below(int(chasers.size()));
    Instantiate(*chasers[std::size_t(kind)], Placement(place))->Get<AI>()->Init(kind, &player);
    return true;
}

}  // namespace Vrumble::Legacy
