/*
 * Mounts a weapon: a copy of the view under the mounting point, with a controller on the same
 * scene object. Both simple creators go through MountController and differ just in the controller
 * type and the data they pass. The two default functions make creators for callers that have none
 * at hand.
 */
#include "combat/weapons/assets/WeaponControllerCreator.h"

#include <utility>

#include "combat/weapons/MountingPoint.h"
#include "combat/weapons/attacks/IAttackProvider.h"
#include "combat/weapons/controllers/GunController.h"
#include "combat/weapons/controllers/MeleeWeaponController.h"
#include "combat/weapons/controllers/WeaponController.h"
#include "combat/weapons/views/WeaponView.h"
#include "engine/assets/Assets.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::WeaponSystem {

// The bases name Asset directly, because the class template in between has no registered type of
// its own.
DEFINE_TYPE(GunControllerCreator, BASES(Asset))
DEFINE_TYPE(MeleeWeaponControllerCreator, BASES(Asset))
DEFINE_TYPE(SimpleGunControllerCreator, BASES(GunControllerCreator))
DEFINE_TYPE(SimpleMeleeWeaponCreator, BASES(MeleeWeaponControllerCreator))

namespace {

// TController has to be a component with an Init that takes the data, the provider and the point,
// and has to derive from WeaponController, as the creators return it as one.
template <class TController, class TData>
TController& MountController(const TData& data, const WeaponView& viewTemplate,
                             std::shared_ptr<IAttackProvider> provider, const MountingPoint& point) {
    // The template is only read; whatever follows changes the copy.
    WeaponView& view = *Instantiate(viewTemplate, point.point.Get());
    view.Init();
    TController& controller = *view.Owner().Add<TController>();
    // The provider is moved on, so neither this function nor its callers keep a share in it.
    controller.Init(data, std::move(provider), point);
    return controller;
}

}  // namespace

WeaponController& SimpleGunControllerCreator::CreateController(const GunData& data, const WeaponView& view,
                                                               std::shared_ptr<IAttackProvider> provider,
                                                               const MountingPoint& point) const {
    return MountController<SimpleGun>(data, view, std::move(provider), point);
}

WeaponController& SimpleMeleeWeaponCreator::CreateController(const MeleeWeaponData& data, const WeaponView& view,
                                                             std::shared_ptr<IAttackProvider> provider,
                                                             const MountingPoint& point) const {
    return MountController<SimpleMeleeWeaponController>(data, view, std::move(provider), point);
}

// Each call creates another asset, so a caller that wants to reuse the creator has to keep the
// pointer.
GunControllerCreator* GetDefaultGunCreator() {
    return Assets::Create<SimpleGunControllerCreator>("Default gun creator");
}

MeleeWeaponControllerCreator* GetDefaultMeleeCreator() {
    return Assets::Create<SimpleMeleeWeaponCreator>("Default melee creator");
}

}  // namespace Vrumble::WeaponSystem
