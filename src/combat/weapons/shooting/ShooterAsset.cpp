/*
 * Builds shooters from the asset's settings, each with an aimer of its own. A shooter copies the
 * firing stats, so it doesn't depend on the asset afterwards.
 */
#include "combat/weapons/shooting/ShooterAsset.h"

#include <utility>

#include "combat/weapons/aiming/Aimer.h"
#include "combat/weapons/aiming/DummyAimer.h"
#include "combat/weapons/controllers/GunController.h"
#include "combat/weapons/targets/TargetSeeker.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(ShooterAsset, BASES(Asset) FIELDS(aimStats, shooterStats, useDummyAimer))

std::shared_ptr<Shooter> ShooterAsset::CreateShooter(GunController& gun,
                                                     std::shared_ptr<TargetSeeker> targetSeeker) const {
    // The dummy aimer takes neither the aim stats nor the target seeker.
    if (useDummyAimer) return Shooter::Create(shooterStats, std::make_unique<DummyAimer>(), gun);
    return Shooter::Create(shooterStats, std::make_unique<Aimer>(aimStats, std::move(targetSeeker), gun), gun);
}

}  // namespace Vrumble::WeaponSystem
