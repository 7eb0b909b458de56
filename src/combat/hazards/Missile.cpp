#include "combat/hazards/Missile.h"

#include "engine/physics/Body.h"
#include "engine/physics/Collision.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(Missile, BASES(Detonator) FIELDS(detonationMask))

Body* Missile::GetBody() const {
    return Get<Body>();
}

void Missile::OnCollisionEnter(const Collision& collision) {
    // A missile may meet the road and a car in the same step.
    if (!Owner().IsActive() || !collision.object || !(detonationMask & Layers({collision.object->Layer()}))) return;
    Detonate();
    Owner().SetActive(false);
}

}  // namespace Vrumble
