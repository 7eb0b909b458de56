#include "combat/weapons/views/SimpleGunView.h"

#include "engine/audio/AudioSource.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(SimpleGunView, BASES(WeaponView) FIELDS(attackOrigin, muzzleEffect, audioSource))

void SimpleGunView::Attack() {
    if (muzzleEffect)
        for (Particles* particles : muzzleEffect->Owner().GetAllInChildren<Particles>()) particles->Play();
    if (audioSource) audioSource->PlayOneShot(audioSource->Clip());
}

}  // namespace Vrumble::WeaponSystem
