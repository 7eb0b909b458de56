/*
 * Picks a bonus type when created, drifts to the player when near, and on contact passes the type
 * to `BonusManager`. In the tutorial it keeps its initial type and has no lifetime, so it waits
 * until it is taken.
 */
#include "legacy/bonuses/BonusPickup.h"

#include "engine/math/Random.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "legacy/Controller.h"
#include "legacy/cars/Car_old.h"

namespace Vrumble::Legacy::PowerupSystem {

DEFINE_TYPE(BonusPickup, BASES(Component) FIELDS(looks, lifetime, magnetReach, magnetSpeed))

void BonusPickup::OnCreate() {
    if (!Controller::IsTutorial()) {
        type = BonusManager::BonusTypes(Random::Shared().Below(BonusManager::BonusCount));
        DestroyAfter(&Owner(), lifetime);
    }
    looks.at(std::size_t(type))->SetActive(true);
}

void BonusPickup::OnFrame() {
    const Car_old* player = Car_old::Player();
    if (!player) return;
    const Vector3 way = player->GetTransform().Position() - GetTransform().Position();
    // `way` points from the pickup to the car, so a positive product means the car is beyond it:
    // pickup at Z 10, car at Z 15 heading along +Z gives 5.
    const bool isPassed = Dot(way, player->GetTransform().Forward()) > 0;
    if (way.Length() < magnetReach || (isPassed && Controller::IsTutorial()))
        GetTransform().Move(way.Normalized() * (magnetSpeed * Time::Delta()), Transform::Axes::World);
}

void BonusPickup::OnTriggerEnter(Collider& other) {
    const auto* car = other.Get<Car_old>();
    if (!car || !car->IsPlayer() || !IsActive() || Controller::GameState() != Controller::GameStates::Game) return;
    // Inactive at once, so that another contact before the object is gone fails the `IsActive`
    // check and the bonus counts once.
    Owner().SetActive(false);
    Destroy(&Owner());
    BonusManager::Instance()->ActivateBonus(type);
}

}  // namespace Vrumble::Legacy::PowerupSystem
