#pragma once

#include "engine/events/Event.h"
#include "ui/framework/views/View.h"

namespace Engine {
class Body;
}

namespace Vrumble::WeaponSystem {

struct AttackResult;
struct WeaponData;
class WeaponView;

/// A mounted weapon as others see it. Components implement it: keep it in a handle.
class IWeapon {
public:
    virtual ~IWeapon() = default;

    /// Raised for every result of an attack, also for one that hurt nobody.
    virtual Event<const AttackResult&>& StrikeSucceed() = 0;
    /// Raised when the weapon is used up.
    virtual Event<IWeapon&>& Wasted() = 0;

    virtual const WeaponData& Data() const = 0;
    virtual WeaponView& View() const = 0;

    virtual void Attack() = 0;
    /// The weapon never hurts that body.
    virtual void DontAttack(const Body& body) = 0;
    /// The weapon falls off its car and forgets its subscribers. Harmless inside one of its own events.
    virtual void Dispose() = 0;
};

}  // namespace Vrumble::WeaponSystem
