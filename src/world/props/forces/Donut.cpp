/*
 * Sends its body off to a random side with a speed and a matching spin, at the first Activate that
 * finds a body. A call without one doesn't use up the single go.
 */
#include "world/props/forces/Donut.h"

#include "core/values/NumericExtensions.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(Donut, BASES(Component) CALLS(Activate))

void Donut::OnCreate() {
    rigid = Get<Body>();
}

void Donut::Activate() {
    if (done || !rigid) return;
    done = true;
    constexpr float Speed = 10;  // m/s
    const float side = RandomSign(1.0f);
    rigid->SetVelocity(GetTransform().Right() * (side * Speed));
    rigid->SetAngularVelocity(GetTransform().Forward() * -side);
}

}  // namespace Vrumble
