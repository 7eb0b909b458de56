#include "combat/weapons/shooting/ShooterMachine.h"

#include <algorithm>
#include <string>

#include "combat/triggers/TriggerDamager.h"
#include "combat/weapons/shooting/Shooter.h"
#include "core/names/Literals.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/scene/SceneObject.h"
#include "vehicles/CarExtensions.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(ShooterMachine, BASES(ActivableEffectHost) FIELDS(preferredTargetType))

PhysicalDamageable ShooterMachine::CurrentTarget() const {
    return targetsQueue.empty() ? PhysicalDamageable() : targetsQueue.front();
}

bool ShooterMachine::IsInTargetsList(const PhysicalDamageable& target) const {
    return std::ranges::find(targetsQueue, target) != targetsQueue.end();
}

bool ShooterMachine::IsPreferredTarget(const Collider& collider) const {
    if (!CarExtensions::IsCar(collider)) return false;
    if (preferredTargetType == CarType::Everyone) return true;
    const std::string& tag = collider.GetBody()->Owner().Tag();
    return preferredTargetType == CarType::Player ? tag == Literals::TAG::Player : tag == Literals::TAG::AI;
}

void ShooterMachine::AddTarget(const PhysicalDamageable& target) {
    if (!target || IsInTargetsList(target)) return;
    targetsQueue.push_back(target);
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
    std::erase_if(targetsQueue, [](const PhysicalDamageable& target) { return !target; });
    if (const auto living = shooter.lock()) living->SetTarget(CurrentTarget());
}

}  // namespace Vrumble::WeaponSystem
