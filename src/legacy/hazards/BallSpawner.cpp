/*
 * Runs a timed drop of balls above the player's car. Activation starts a repeating call of Spawn
 * and a countdown; each frame then moves the spawner along and counts down, and the frame that
 * finds no time or no player cancels the repetition. Each ball gets a random spin and its own
 * lifetime.
 */
#include "legacy/hazards/BallSpawner.h"

#include <utility>

#include "engine/math/Random.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/DelayedCalls.h"
#include "engine/time/Time.h"
#include "legacy/cars/Car_old.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(BallSpawner, BASES(Component) FIELDS(ballTemplate, maxTime, ballLifetime, delay) CALLS(Activate, Spawn))

void BallSpawner::Activate() {
    if (std::exchange(done, true)) return;
    Follow();
    // Set even without a player; the next frame then ends the drop.
    following = true;
    time = maxTime;
    DelayedCalls::Repeat(*this, "Spawn", 0, delay);
}

bool BallSpawner::Follow() {
    constexpr float Height = 35;  // m
    const Car_old* player = Car_old::Player();
    if (player) GetTransform().SetPosition(player->GetTransform().Position() + Vector3::Up() * Height);
    return player;
}

void BallSpawner::OnFrame() {
    if (!following) return;
    time -= Time::Delta();
    following = Follow() && time > 0;
    if (!following) DelayedCalls::Cancel(*this, "Spawn");
}

void BallSpawner::Spawn() {
    SceneObject* ball = Instantiate(*ballTemplate, Placement(GetTransform().Position()));
    ball->Get<Body>()->SetAngularVelocity(Random::Shared().InUnitBall() * 7);
    DestroyAfter(ball, ballLifetime);
}

}  // namespace Vrumble::Legacy
