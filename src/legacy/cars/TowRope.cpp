/*
 * Acts as a spring that only pulls: with the default values, a hook 7 m away accelerates the body
 * by 50 m/s² towards it.
 */
#include "legacy/cars/TowRope.h"

#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble::Legacy {

DEFINE_TYPE(TowRope, BASES(Component) FIELDS(hook, length, stiffness))

void TowRope::OnPhysicsStep() {
    if (!hook) return;
    const Vector3 way = hook->Position() - GetTransform().Position();
    const float stretch = way.Length() - length;
    if (Body& body = *Get<Body>(); stretch > 0) body.AddForce(way.Normalized() * (stretch * stiffness * body.Mass()));
}

}  // namespace Vrumble::Legacy
