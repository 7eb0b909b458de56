/*
 * Makes an attack out of the carrier's collisions instead of a trigger pull. OnInit listens to the
 * carrier's body; OnVrumble picks the victim, leaves it in tempDamagable and calls Attack, which
 * comes back to GetDamageResults to hurt it and then raises the result. With a view of another
 * kind, or without a carrier, nothing is subscribed.
 */
#include "combat/weapons/attacks/CollisionAttacker.h"

#include <algorithm>
#include <utility>

#include "combat/weapons/IWeapon.h"
#include "combat/weapons/attacks/AttackResult.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "combat/weapons/views/CollidableWeaponView.h"
#include "core/names/Literals.h"
#include "engine/math/Vector3.h"
#include "engine/physics/Body.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Collision.h"
#include "engine/physics/CollisionEvents.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "vehicles/damage/IDamageable.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(CollisionAttackerCreator, BASES(AttackProviderCreator) FIELDS(hitEffect))

std::shared_ptr<IAttackProvider> CollisionAttackerCreator::Create() const {
    return std::make_shared<CollisionAttacker>(hitEffect);
}

void CollisionAttacker::OnInit(const IWeapon& weapon) {
    view = dynamic_cast<CollidableWeaponView*>(&weapon.View());
    Body* body = view ? view->Carrier() : nullptr;
    if (!body) return;

    // The body's existing events are shared; a component is added only if there is none.
    auto* collisions = body->Get<CollisionEvents>();
    if (!collisions) collisions = body->Owner().Add<CollisionEvents>();
    collisionSubscription.Add(
        collisions->Entered.Subscribe([this](const Collision& collision) { OnVrumble(collision); }));
    for (const Collider* collider : view->Colliders())
        if (collider) VehicleRegistry::RegisterCoefficient(*body, *collider, 0);
}

void CollisionAttacker::OnVrumble(const Collision& collision) {
    if (!view || !collision.collider) return;
    // The events cover the whole body, so a contact counts only if its own side is one of the
    // weapon's colliders. A bumper that hits first is passed over.
    const auto strike = std::ranges::find_if(collision.contacts, [&](const Contact& contact) {
        return std::ranges::find(view->Colliders(), contact.own) != view->Colliders().end();
    });
    if (strike == collision.contacts.end()) return;

    tempDamagable = CanDamage(*collision.collider);
    if (tempDamagable) {
        ShowHit(strike->point, Vector3::Up());
        Attack(view->AttackOrigin());
    } else if (collision.collider->Owner().Layer() == Literals::LAYER::CAR) {
        // A car that can't be hurt, such as a spared one, still gives a result without victims.
        // Other things that can't be hurt give none.
        OnAttackProvided(AttackResult::Empty());
    }
}

std::vector<DamageResult> CollisionAttacker::GetDamageResults(const Transform&) {
    // Taking the victim out empties the field, so an Attack that no collision started hurts
    // nobody.
    IDamageable* victim = std::exchange(tempDamagable, nullptr);
    if (!victim) return {};
    return {victim->TakeDamage(damage)};
}

}  // namespace Vrumble::WeaponSystem
