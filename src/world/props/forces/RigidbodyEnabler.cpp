/*
 * Frees a kinematic body one frame after the start. The body is looked up in that later frame, and
 * its centre of mass moves before it is let go.
 */
#include "world/props/forces/RigidbodyEnabler.h"

#include "core/routines/SceneComponentExtensions.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(RigidbodyEnabler, BASES(Component) FIELDS(overrideCOM, comOffset))

void RigidbodyEnabler::OnStart() {
    OnNextFrame(*this, [this] {
        Body* body = Get<Body>();
        if (!body) return;
        if (overrideCOM) body->SetCenterOfMass(body->CenterOfMass() + comOffset);
        body->SetKinematic(false);
    });
}

}  // namespace Vrumble
