/*
 * Converts the impulse of a hit into lost speed and emits sparks to match at the first contact
 * point. One particle object is made on demand and moved for each later hit.
 */
#include "vehicles/view/CollisionSparks.h"

#include <algorithm>

#include "engine/graphics/effects/Particles.h"
#include "engine/physics/Body.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(CollisionSparks, BASES(Component) FIELDS(sparksTemplate, softest, sparksPerSpeed, most))

void CollisionSparks::OnCollisionEnter(const Collision& collision) {
    const Body* body = Get<Body>();
    if (!body || !sparksTemplate || collision.contacts.empty()) return;
    // Impulse divided by mass is a change of speed. By default 3 m/s gives 12 sparks, and from 6.5
    // m/s on the limit of 26 holds.
    const float lost = collision.impulse.Length() / body->Mass();
    if (lost < softest) return;
    if (!sparks) sparks = Instantiate(*sparksTemplate, &GetTransform());
    sparks->GetTransform().SetPosition(collision.contacts.front().point);
    sparks->SetVelocity(body->Velocity());
    sparks->Emit(std::min(int(lost * sparksPerSpeed), most));
}

}  // namespace Vrumble
