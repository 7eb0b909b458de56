/*
 * Plays one use of the ability as a routine: spend it, stop the car, raise and slam the scoop, set
 * off the blast, then launch the car and start the next cooldown. The world can change during the
 * waits, so the routine asks again after the slam and after the blast whether it is at work, and
 * otherwise ends there.
 */
#include "carlogic/abilities/ShockWave.h"

#include <cmath>

#include "combat/explosions/ExplosionDamager.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(ShockWave, BASES(PreparedAbility) FIELDS(scoop, boomTemplate, data))

void ShockWave::Activate() {
    // A call during a running use is ignored, so two routines never turn the same scoop.
    if (IsAtWork() && !currentUseRoutine.IsRunning()) currentUseRoutine = Run(UseRoutine());
}

Routine ShockWave::UseRoutine() {
    constexpr float WaveHeight = 0.2f;  // m
    constexpr float RaisedAngle = -30, RaisingRate = 6, SlammingRate = 10;
    constexpr float SlamTime = 0.1f;  // seconds
    Spend();
    controller->TurnOff();
    CarBody().SetVelocity({});
    const Vector3 point = PhysicsExtensions::SetY(GetTransform().ToWorld(data.center), WaveHeight);

    co_await Finish(TurnScoop(RaisedAngle, RaisingRate));
    // Not awaited: the scoop falls while the short wait below times the blast.
    Run(TurnScoop(0, SlammingRate));
    co_await Seconds(SlamTime);
    if (!IsAtWork()) co_return;

    if (boomTemplate) {
        ExplosionDamager& wave = *Instantiate(*boomTemplate, point);
        wave.Init(data);
        wave.SetExclusion({&CarBody()});
        wave.ExplodeAndDestroy();
    }
    co_await Seconds(data.explosionTime);
    if (!IsAtWork()) co_return;
    controller->Launch();
    StartCooldown();
}

Routine ShockWave::TurnScoop(float target, float rate) {
    constexpr float NearEnough = 2;  // degrees
    while (scoop && scoopAngle != target) {
        const bool isNear = std::abs(target - scoopAngle) <= NearEnough;
        // Covers a part of the rest in each frame: from 0 to -30 at rate 6, a frame of 0.02 s
        // turns it by 12%, to -3.6. Such steps keep shrinking, so the last 2 degrees are taken at
        // once to end the loop.
        scoopAngle = isNear ? target : Lerp(scoopAngle, target, rate * Time::Delta());
        scoop->SetLocalRotation(Quaternion::Euler(scoopAngle, 0, 0));
        co_await NextFrame();
    }
}

}  // namespace Vrumble
