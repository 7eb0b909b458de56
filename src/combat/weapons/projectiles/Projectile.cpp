/*
 * Leads a projectile from launch to end by way of the components beside it. `Init` must run before
 * `Launch`, since it finds them and subscribes to the hit component. Hits then pass through
 * `OnHit` to the mover, the view and the listeners, while the end of the work or a timer closes
 * the flight.
 */
#include "combat/weapons/projectiles/Projectile.h"

#include <utility>

#include "combat/weapons/projectiles/HitResult.h"
#include "combat/weapons/projectiles/IProjectileMoveComponent.h"
#include "combat/weapons/projectiles/ProjectileHitComponent.h"
#include "combat/weapons/projectiles/ProjectileView.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(Projectile, BASES(Component) FIELDS(view))
DEFINE_TYPE(SimpleProjectile, BASES(Projectile))

std::string Projectile::FindFault() const {
    // `Init` uses the hit component unchecked, so a template must have one; a mover is demanded
    // only by `SimpleProjectile`.
    return Get<ProjectileHitComponent>() ? "" : "its projectile has no hit component";
}

std::string SimpleProjectile::FindFault() const {
    return Get<IProjectileMoveComponent>() ? Projectile::FindFault() : "its projectile has no move component";
}

void Projectile::Init() {
    moveComponent = Get<IProjectileMoveComponent>();
    hitComponent = Get<ProjectileHitComponent>();
    hitComponent->Init(*this);
    Own(hitComponent->Hit().Subscribe([this](const HitResult& result) {
        if (!hasEnded) OnHit(result);
    }));
    Own(hitComponent->WorkEnded().Subscribe([this] { EndWork(); }));
}

void Projectile::Launch(Vector3 targetPoint) {
    if (moveComponent) moveComponent->StartMove(targetPoint);
    hitComponent->StartWork();
    SetAutoDestroy(TIME_TO_AUTODESTROY);
}

void Projectile::SetAutoDestroy(float seconds) {
    // Only one timer may run, or the earlier one would still blow up a projectile that was given
    // more time.
    destroyTimer.Dispose();
    destroyTimer = Own(Streams::Timer(seconds).Subscribe([this](Unit) { BlowUpNow(); }));
}

void Projectile::BlowUpNow() {
    hitComponent->BlowUpNow(GetTransform().Position());
}

void Projectile::Stop() {
    if (moveComponent) moveComponent->Stop();
}

void Projectile::OnHit(const HitResult& result) {
    // The mover decides what a hit means for it: a `LineMoveComponent` with `useRange` flies on.
    if (moveComponent) moveComponent->OnHit();
    if (view) view->OnHit(result);
    hit.Raise(result);
}

void Projectile::EndWork() {
    // Set before the event, so a listener that leads back here can't raise it twice.
    if (std::exchange(hasEnded, true)) return;
    destroyTimer.Dispose();
    Stop();
    if (view) view->OnWorkEnded();
    workEnded.Raise(*this);
}

}  // namespace Vrumble::WeaponSystem
