/*
 * Handles a contact in one pass: the template is copied at the object's position and rotation,
 * then the body and the renderers go and the particles, the children's included, are stopped.
 */
#include "core/components/MGE_TemplateOnCollision.h"

#include "engine/graphics/effects/Particles.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(MGE_TemplateOnCollision, BASES(Component) FIELDS(createThis))

void MGE_TemplateOnCollision::OnCollisionEnter(const Collision&) {
    if (createThis) Instantiate(*createThis, {GetTransform().Position(), GetTransform().Rotation()});
    Destroy(Get<Body>());
    // Particles count as renderers too, so they are spared here; destroying them would cut off
    // what already flies.
    for (Renderer* renderer : Owner().GetAll<Renderer>())
        if (!dynamic_cast<Particles*>(renderer)) Destroy(renderer);
    for (Particles* particles : Owner().GetAllInChildren<Particles>()) particles->Stop();
}

}  // namespace Vrumble
