#pragma once

#include <memory>
#include <unordered_set>

#include "combat/weapons/attacks/ExplosionProjectileAttacker.h"
#include "engine/scene/Object.h"

namespace Vrumble::WeaponSystem {

struct HitResult;
class IAttackProvider;

/// Leaves a bomb behind that explodes once, when something touches it that the weapon may hurt.
class PlacedBombAttacker final : public ExplosionProjectileAttacker {
public:
    using ExplosionProjectileAttacker::ExplosionProjectileAttacker;

private:
    void OnProjectileHit(const HitResult& hit) override;
    void CheckDetonation(const HitResult& hit);

    std::unordered_set<ObjectId> bombsToBlow;
};

class PlacedBombAttakerCreator final : public ExplosionPojectileAttakerCreator {
    DECLARE_TYPE(PlacedBombAttakerCreator)
public:
    std::shared_ptr<IAttackProvider> Create() const override;
};

}  // namespace Vrumble::WeaponSystem
