#pragma once

#include <limits>
#include <memory>

#include "combat/weapons/IWeapon.h"
#include "combat/weapons/MountingPoint.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Body;
}

namespace Vrumble::WeaponSystem {

struct AttackResult;
class IAttackProvider;
class WeaponView;

/// A mounted weapon: its tuning, its model and its attack. It lives on the object of the model, so it outlasts its own
/// removal by some seconds, and any of its events may remove it.
class WeaponController : public Component, public IWeapon {
    DECLARE_TYPE(WeaponController)
public:
    Event<const AttackResult&>& StrikeSucceed() final { return strikeSucceed; }
    Event<IWeapon&>& Wasted() final { return wasted; }
    WeaponView& View() const final { return *view; }
    const MountingPoint& GunPoint() const { return gunPoint; }
    bool IsDisposed() const { return isDisposed; }

    void Attack() override;
    void DontAttack(const Body& body) final;
    void Dispose() final;

    /// Attacks go through the new provider. What the old one has in the air still counts for this weapon.
    void ReplaceAttackProvider(std::shared_ptr<IAttackProvider> provider);

protected:
    WeaponController() = default;

    /// Call it once `Data` is there.
    void Mount(std::shared_ptr<IAttackProvider> provider, const MountingPoint& point);
    virtual void OnAttackProvided(const AttackResult& result) { strikeSucceed.Raise(result); }
    virtual void OnDisposing() {}
    void InvokeWasted() { wasted.Raise(*this); }

    double prevAttackTime = -std::numeric_limits<double>::infinity();  ///< game time

private:
    Handle<WeaponView> view;
    MountingPoint gunPoint;
    std::shared_ptr<IAttackProvider> attackProvider;
    bool isDisposed = false;
    Event<const AttackResult&> strikeSucceed;
    Event<IWeapon&> wasted;
};

}  // namespace Vrumble::WeaponSystem
