#pragma once

#include <memory>
#include <string>

#include "combat/weapons/aiming/AimStats.h"
#include "combat/weapons/shooting/Shooter.h"
#include "engine/assets/Asset.h"

namespace Vrumble::WeaponSystem {

class GunController;
class TargetSeeker;

/// How a gun is aimed and fired.
class ShooterAsset final : public Asset {
    DECLARE_TYPE(ShooterAsset)
public:
    /// What keeps its shooters from working; "" when nothing does.
    std::string FindFault() const { return shooterStats.burstLength < 1 ? "its burst length is 0" : ""; }

    std::shared_ptr<Shooter> CreateShooter(GunController& gun, std::shared_ptr<TargetSeeker> targetSeeker) const;

private:
    AimStats aimStats;
    Shooter::Stats shooterStats;
    bool useDummyAimer = false;  ///< fires without a target
};

}  // namespace Vrumble::WeaponSystem
