/*
 * Plays a gun's muzzle particles and its sound at each attack; either may be left unset and is
 * then skipped.
 */
#include "combat/weapons/views/SimpleGunView.h"

#include "engine/audio/AudioSource.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::WeaponSystem {

DEFINE_TYPE(SimpleGunView, BASES(WeaponView) FIELDS(attackOrigin, muzzleEffect, audioSource))

void SimpleGunView::Attack() {
    if (muzzleEffect) {
        const Body* car = Carrier();
        for (Particles* particles : muzzleEffect->Owner().GetAllInChildren<Particles>()) {
            // Set anew before each play, so that the flash moves along with the car; without a car
            // it is zero, which also clears an earlier shot's velocity.
            particles->SetVelocity(car ? car->Velocity() : Vector3());
            particles->Play();
        }
    }
    if (audioSource) audioSource->PlayOneShot(audioSource->Clip());
}

}  // namespace Vrumble::WeaponSystem
