/*
 * Each frame turns the turret to the player's car, fires when the pause is over and the car is in
 * reach, and removes the turret when the car is far off. Fire sets the next allowed time but
 * doesn't check it, so a direct call shoots at once.
 */
#include "legacy/hazards/Turret.h"

#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"
#include "legacy/cars/Car_old.h"
#include "world/camera/CameraScript.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(Turret, BASES(Component) FIELDS(rof, muzzle, muzzleEffect, projectile, stand) CALLS(Fire))

void Turret::OnFrame() {
    constexpr float Reach = 60, LeftBehind = 300;  // m
    const Car_old* player = Car_old::Player();
    if (!player) return;
    const Vector3 target = player->GetTransform().Position();
    const float targetDist = Distance(GetTransform().Position(), target);
    GetTransform().LookAt(target);
    if (Time::Now() >= nextFire && targetDist <= Reach) Fire();
    if (targetDist >= LeftBehind) Destroy(stand ? stand.Get() : &Owner());
}

void Turret::Fire() {
    for (const SceneObject* source : {muzzleEffect.Get(), projectile.Get()})
        if (source) Instantiate(*source, {muzzle->Position(), muzzle->Rotation()});
    if (CameraScript* camera = CameraScript::Instance()) camera->Shake();
    // Rounds a minute become seconds between shots: 30 gives 60 / 30 = 2 s.
    nextFire = Time::Now() + 60 / rof;
}

}  // namespace Vrumble::Legacy
