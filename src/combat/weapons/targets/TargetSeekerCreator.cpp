/*
 * Builds a new seeker for a gun at each call, from a locator made with the gun's carrier and a
 * range selector.
 */
#include "combat/weapons/targets/TargetSeekerCreator.h"

#include "combat/weapons/controllers/GunController.h"
#include "combat/weapons/targets/RangeSelector.h"
#include "combat/weapons/targets/SphereLocator.h"
#include "combat/weapons/targets/TargetSeeker.h"
#include "combat/weapons/views/WeaponView.h"
#include "engine/physics/Body.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(TargetSeekerCreator, BASES(Asset))
DEFINE_TYPE(SphereRangeSeekerCreator, BASES(TargetSeekerCreator))

std::shared_ptr<TargetSeeker> SphereRangeSeekerCreator::Create(const GunController& gun) const {
    // The carrier is looked up through the view's parent, so the view must be mounted by now, or
    // Carrier() gives null.
    return std::make_shared<TargetSeeker>(std::make_shared<SphereLocator>(gun.View().Carrier()),
                                          std::make_shared<RangeSelector>());
}

}  // namespace Vrumble::WeaponSystem
