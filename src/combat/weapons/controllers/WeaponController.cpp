/*
 * Ties a weapon's model to its attack provider. `Attack` plays the view and hands its origin to
 * the provider, whose results come back through `OnAttackProvided`, where derived weapons add
 * their own rules. `Mount` must come first, because attacking uses both without a check.
 */
#include "combat/weapons/controllers/WeaponController.h"

#include <utility>

#include "combat/weapons/attacks/AttackResult.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "combat/weapons/views/WeaponView.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(WeaponController, BASES(Component))

void WeaponController::Mount(std::shared_ptr<IAttackProvider> provider, const MountingPoint& point) {
    view = Get<WeaponView>();
    gunPoint = point;
    ReplaceAttackProvider(std::move(provider));
}

void WeaponController::ReplaceAttackProvider(std::shared_ptr<IAttackProvider> provider) {
    attackProvider = std::move(provider);
    attackProvider->Init(*this);
    // The subscription to a former provider is kept, which is how its late hits still arrive.
    Own(attackProvider->AttackProvided().Subscribe([this](const AttackResult& result) { OnAttackProvided(result); }));
}

void WeaponController::Attack() {
    if (isDisposed) return;
    view->Attack();
    attackProvider->Attack(view->AttackOrigin());
    prevAttackTime = Time::Now();
}

void WeaponController::DontAttack(const Body& body) {
    attackProvider->DontAttack(body);
}

void WeaponController::Dispose() {
    // The flag is set before anything else, so a `Dispose` called again from within this one
    // returns at once.
    if (std::exchange(isDisposed, true)) return;
    OnDisposing();
    attackProvider->Dispose();
    if (view) view->Remove();
    strikeSucceed.RemoveAll();
    wasted.RemoveAll();
}

}  // namespace Vrumble::WeaponSystem
