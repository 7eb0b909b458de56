/*
 * Queues the targets that enter the trigger in order of arrival and passes the front one to the
 * shooter. The shooter is held weakly, so the machine doesn't keep it alive.
 */
#include "combat/weapons/shooting/ShooterMachine.h"

#include <algorithm>
#include <string>

#include "combat/triggers/TriggerDamager.h"
#include "combat/weapons/shooting/Shooter.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(ShooterMachine, BASES(ActivableEffectHost) FIELDS(preferredTargetType))

PhysicalDamageable ShooterMachine::CurrentTarget() const {
    return targetsQueue.empty() ? PhysicalDamageable() : targetsQueue.front();
}

bool ShooterMachine::IsInTargetsList(const PhysicalDamageable& target) const {
    return std::ranges::find(targetsQueue, target) != targetsQueue.end();
}

// Squared distances sort like the distances themselves. For places 3 and 5 units away, 9 - 25 is
// -16, and 0 - 1 gives -1.
int ShooterMachine::CompareDistance(Vector3 first, Vector3 second) const {
    const Vector3 here = GetTransform().Position();
    const float difference = SquaredDistance(here, first) - SquaredDistance(here, second);
    return (difference > 0) - (difference < 0);
}

void ShooterMachine::AddTarget(const PhysicalDamageable& target) {
    // A body may enter with more than one collider, but is queued once.
    if (!target || IsInTargetsList(target)) return;
    targetsQueue.push_back(target);
    // A later arrival goes behind the front target, so the shooter needn't be told.
    if (targetsQueue.size() == 1) OnQueueChanged();
}

void ShooterMachine::RemoveTarget(const PhysicalDamageable& target) {
    if (std::erase(targetsQueue, target) > 0) OnQueueChanged();
}

void ShooterMachine::OnTriggerEnter(Collider& other) {
    AddTarget(PhysicalDamageable::Of(other.GetBody()));
}

void ShooterMachine::OnTriggerExit(Handle<Collider> other) {
    // By its body alone: a wreck is no longer known as something to hurt.
    if (other) RemoveTarget({nullptr, other->GetBody()});
}

void ShooterMachine::OnQueueChanged() {
    if (targetsQueue.empty()) return;
    // A body destroyed inside the trigger may still be queued, and would otherwise be handed on as
    // the front target.
    std::erase_if(targetsQueue, [](const PhysicalDamageable& target) { return !target; });
    if (const auto living = shooter.lock()) living->SetTarget(CurrentTarget());
}

}  // namespace Vrumble::WeaponSystem
