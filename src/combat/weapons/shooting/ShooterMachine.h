#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "combat/CarType.h"
#include "combat/weapons/targets/PhysicalDamageable.h"
#include "core/effects/ActivableEffectHost.h"
#include "engine/physics/ITriggerReceiver.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"

namespace Engine {
class Collider;
}

namespace Vrumble::WeaponSystem {

class Shooter;

/// Points a shooter at whatever entered the trigger of its object first and is still in it.
class ShooterMachine final : public ActivableEffectHost, public ITriggerReceiver {
    DECLARE_TYPE(ShooterMachine)
public:
    /// Until then targets are only queued.
    void Init(const std::shared_ptr<Shooter>& value) { shooter = value; }

    /// Empty while nobody is queued.
    PhysicalDamageable CurrentTarget() const;
    void AddTarget(const PhysicalDamageable& target);
    void RemoveTarget(const PhysicalDamageable& target);
    void RemoveCurrentTarget() { RemoveTarget(CurrentTarget()); }
    bool IsInTargetsList(const PhysicalDamageable& target) const;
    bool IsActiveTarget(const PhysicalDamageable& target) const { return target && target == CurrentTarget(); }
    bool IsPreferredTarget(const Collider& collider) const { return IsCarOfType(collider, preferredTargetType); }
    /// -1 when the first place is nearer to it than the second, 1 when it is further, else 0.
    int CompareDistance(Vector3 first, Vector3 second) const;

private:
    void OnActivate() override {}
    void OnDeactivate() override {}
    void OnTriggerEnter(Collider& other) override;
    void OnTriggerExit(Handle<Collider> other) override;
    void OnQueueChanged();

    CarType preferredTargetType = CarType::Player;

    std::weak_ptr<Shooter> shooter;
    std::vector<PhysicalDamageable> targetsQueue;
};

}  // namespace Vrumble::WeaponSystem
