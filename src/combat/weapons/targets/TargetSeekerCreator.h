#pragma once

#include <memory>

#include "core/Vrumble.h"
#include "engine/assets/Asset.h"

namespace Vrumble::WeaponSystem {

class GunController;
class TargetSeeker;

/// The kind of seeker that a designer picks for a gun.
class TargetSeekerCreator : public Asset {
    DECLARE_TYPE(TargetSeekerCreator)
public:
    virtual std::shared_ptr<TargetSeeker> Create(const GunController& gun) const = 0;
};

/// Its seekers hunt whatever can be hurt, but for the gun's own car.
class SphereRangeSeekerCreator final : public TargetSeekerCreator {
    DECLARE_TYPE(SphereRangeSeekerCreator)
public:
    std::shared_ptr<TargetSeeker> Create(const GunController& gun) const override;
};

}  // namespace Vrumble::WeaponSystem
