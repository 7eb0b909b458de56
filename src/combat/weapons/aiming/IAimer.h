#pragma once

#include "combat/weapons/targets/PhysicalDamageable.h"
#include "engine/events/Event.h"

namespace Vrumble::WeaponSystem {

/// The eyes and hands of a shooter.
class IAimer {
public:
    virtual ~IAimer() = default;

    /// Raised in each frame in which the target is at gunpoint.
    Event<>& Aimed() { return aimed; }
    /// Raised when the target is wrecked, gone or out of range.
    Event<>& TargetLost() { return targetLost; }

    virtual bool IsValidTarget() const = 0;
    /// Empty unless there is a valid one.
    virtual PhysicalDamageable ActiveTarget() const = 0;

    /// Takes the best target that there is now. Whether it is valid.
    virtual bool SeekTarget() = 0;
    /// Begins to follow the target, or reports it as lost.
    virtual void CheckTarget() = 0;
    /// Changes over to that target. Nothing happens when it has it already.
    virtual void CheckTarget(const PhysicalDamageable& target) = 0;

    virtual void Dispose() {
        aimed.RemoveAll();
        targetLost.RemoveAll();
    }

private:
    Event<> aimed;
    Event<> targetLost;
};

}  // namespace Vrumble::WeaponSystem
