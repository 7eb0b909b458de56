/*
 * Drives a tyre mark, dust and a squeal from one flag. Mark and dust follow it at once, while the
 * squeal lingers and glides in volume. Calls must go on after the drift ends, or the squeal would
 * never fade.
 */
#include "vehicles/view/Skid.h"

#include "core/sound/AudioExtensions.h"
#include "engine/audio/AudioSource.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(Skid, BASES(Component) FIELDS(trail, smoke, squeal) CALLS(SetEmit))

void Skid::OnCreate() {
    // Kept before any glide changes the source's volume.
    if (squeal) loudness = squeal->Volume();
}

void Skid::SetEmit(bool isDrifting) {
    if (trail) trail->SetEmitting(isDrifting);
    if (smoke && smoke->IsPlaying() != isDrifting) isDrifting ? smoke->Play() : smoke->Stop();
    if (!squeal) return;
    constexpr double Linger = 0.12;  // seconds; a tyre at the edge of its grip would stutter otherwise
    // A drift last seen at 10.00 squeals until 10.12, which bridges shorter gaps. A time scale of
    // 0 silences it regardless.
    if (isDrifting) squealEnd = Time::Now() + Linger;
    Squeal(Time::Now() < squealEnd && Time::Scale() > 0);
}

void Skid::Squeal(bool isLoud) {
    constexpr float Rise = 0.08f, Fall = 0.3f;  // seconds
    // `SetEmit` asks in every frame, but a glide should start just when the answer changes.
    if (isLoud == isSquealing) return;
    isSquealing = isLoud;
    glide.Dispose();
    if (!isLoud) {
        glide = AudioExtensions::LerpVolume(squeal, 0, Fall, [squeal = squeal] {
            if (squeal) squeal->Stop();
        });
        return;
    }
    // A squeal that is still fading out keeps playing and rises from its present volume.
    if (!squeal->IsPlaying() && squeal->Clip()) {
        squeal->SetVolume(0);
        squeal->SetStartOffset(random.Real(0, float(squeal->Clip()->Length())));
        squeal->Play();
    }
    glide = AudioExtensions::LerpVolume(squeal, loudness, Rise);
}

void Skid::Release() {
    // Must come before the object is destroyed, so that the mark can outlast it.
    if (trail) trail->Detach();
    Destroy(&Owner());
}

}  // namespace Vrumble
