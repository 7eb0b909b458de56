#include "vehicles/view/Skid.h"

#include "engine/graphics/effects/Particles.h"
#include "engine/graphics/effects/Trail.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(Skid, BASES(Component) FIELDS(trail, smoke) CALLS(SetEmit))

void Skid::SetEmit(bool isDrifting) {
    if (trail) trail->SetEmitting(isDrifting);
    if (smoke && isDrifting) smoke->Emit(1);
}

void Skid::Release() {
    if (trail) trail->Detach();
    Destroy(&Owner());
}

}  // namespace Vrumble
