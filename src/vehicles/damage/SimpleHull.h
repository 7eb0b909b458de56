#pragma once

#include <limits>

#include "engine/events/Event.h"
#include "vehicles/damage/Damage.h"
#include "vehicles/stats/HullStats.h"

namespace Vrumble {

/// A vehicle's health: what it stands, and what it has taken so far.
class SimpleHull {
public:
    explicit SimpleHull(const HullStats& stats) : stats(stats) {}
    virtual ~SimpleHull() = default;

    float Integrity() const { return stats.integrity; }
    float TakedDamage() const { return takedDamage; }
    float IntegrityRemains() const;
    /// 1 when it is whole, 0 when it is wrecked.
    float RelativeIntegrity() const { return IntegrityRemains() / Integrity(); }
    bool IsDestroyed() const { return takedDamage >= stats.integrity; }

    /// Raised by damage and repair, and not by `Crash`.
    Event<>& IntegrityChanged() { return integrityChanged; }
    /// Raised once. A wreck takes no more damage and can't be repaired.
    Event<const DamageSource&>& Crashed() { return crashed; }

    /// Hurts the hull by the rules of the current damage profile.
    virtual DamageResult TakeDamage(const Damage& damage);
    virtual void Crash(const DamageSource& source);
    /// False for a wreck. Hits don't count right after a repair, as after another hit.
    virtual bool Repair(float amount);
    bool Repair() { return Repair(takedDamage); }

    float Armor() const { return stats.armor + additionalArmor; }
    /// The armour never falls below the hull's own.
    virtual void SetArmor(float value) { IncreaseArmor(value - Armor()); }
    /// Below 0 takes away what was added.
    void GainAdditionalArmor(float amount);
    void IncreaseArmor(float amount) { GainAdditionalArmor(amount); }
    /// The hull's armour against a hit that ignores so much of it.
    float GetResultingArmor(float armorIgnore) const;

protected:
    void AddDamageTaked(float amount);

    HullStats stats;
    float additionalArmor = 0;
    float takedDamage = 0;

private:
    double lastDamageTime = -std::numeric_limits<double>::infinity();  ///< game time
    Event<> integrityChanged;
    Event<const DamageSource&> crashed;
};

}  // namespace Vrumble
