/*
 * Handles two kinds of hit from one bomb: a touch, which may set it off, and the blast that
 * follows. A touch by something that can't be hurt leaves the bomb lying. bombsToBlow holds the
 * bombs between the two.
 */
#include "combat/weapons/attacks/PlacedBombAttacker.h"

#include <algorithm>

#include "combat/weapons/attacks/IAttackProvider.h"
#include "combat/weapons/projectiles/HitResult.h"
#include "combat/weapons/projectiles/Projectile.h"
#include "engine/physics/Collider.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(PlacedBombAttakerCreator, BASES(ExplosionPojectileAttakerCreator))

std::shared_ptr<IAttackProvider> PlacedBombAttakerCreator::Create() const {
    return std::make_shared<PlacedBombAttacker>(projectile, explosion);
}

void PlacedBombAttacker::OnProjectileHit(const HitResult& hit) {
    if (bombsToBlow.erase(hit.projectile.Id())) return OnAttackProvided(GetAttackResult(hit));
    CheckDetonation(hit);
}

void PlacedBombAttacker::CheckDetonation(const HitResult& hit) {
    const auto setsItOff = [this](const Collider* collider) { return collider && CanDamage(*collider); };
    if (std::ranges::none_of(hit.rawData, setsItOff)) return;
    // The mark has to be there before the blast is reported, or that hit would be taken for
    // another touch.
    bombsToBlow.insert(hit.projectile.Id());
    hit.projectile->BlowUpNow();  // which reports a hit at the bomb's own place
}

}  // namespace Vrumble::WeaponSystem
