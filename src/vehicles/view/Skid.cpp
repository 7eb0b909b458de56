#include "vehicles/view/Skid.h"

#include "engine/audio/AudioSource.h"
#include "engine/graphics/effects/Particles.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/scene/SceneObject.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(Skid, BASES(Component) FIELDS(trail, smoke, squeal) CALLS(SetEmit))

void Skid::SetEmit(bool isDrifting) {
    if (trail) trail->SetEmitting(isDrifting);
    if (smoke && isDrifting) smoke->Emit(1);
    if (!squeal) return;
    constexpr double Linger = 0.12;  // seconds; a tyre at the edge of its grip would stutter otherwise
    if (isDrifting) squealEnd = Time::Now() + Linger;
    const bool squeals = Time::Now() < squealEnd && Time::Scale() > 0;
    if (squeals != squeal->IsPlaying()) squeals ? squeal->Play() : squeal->Stop();
}

void Skid::Release() {
    if (trail) trail->Detach();
    Destroy(&Owner());
}

}  // namespace Vrumble
