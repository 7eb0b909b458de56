#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Engine {
class Body;
class Transform;
}  // namespace Engine

namespace Vrumble::WeaponSystem {

struct AttackResult;
class IWeapon;

/// The part of a weapon that decides what an attack hits, and hurts it.
class IAttackProvider {
public:
    virtual ~IAttackProvider() = default;

    /// Raised with each result: inside `Attack`, or when a projectile arrives.
    virtual Event<const AttackResult&>& AttackProvided() = 0;
    /// Takes over the weapon's tuning. Call it once, before the first attack.
    virtual void Init(const IWeapon& weapon) = 0;
    virtual void Attack(const Transform& attackOrigin) = 0;
    /// No attack hurts that body.
    virtual void DontAttack(const Body& body) = 0;
    /// Starts nothing by itself any more. What is in the air still arrives.
    virtual void Dispose() {}
};

}  // namespace Vrumble::WeaponSystem
