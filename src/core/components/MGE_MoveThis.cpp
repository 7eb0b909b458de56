/*
 * Rolls one velocity when the object starts and moves the object by it every frame, scaled by the
 * frame's time.
 */
#include "core/components/MGE_MoveThis.h"

#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(MGE_MoveThis, BASES(Component) FIELDS(x_speed, x_rnd, y_speed, y_rnd, z_speed, z_rnd, localMovement))

void MGE_MoveThis::OnStart() {
    // Speed 5 with deviation 2 rolls between 3 and 7; deviation 0 keeps the speed as it is.
    const auto roll = [](float speed, float deviation) {
        return Random::Shared().Real(speed - deviation, speed + deviation);
    };
    actual = Vector3{roll(x_speed, x_rnd), roll(y_speed, y_rnd), roll(z_speed, z_rnd)};
}

void MGE_MoveThis::OnFrame() {
    GetTransform().Move(actual * Time::Delta(), localMovement ? Transform::Axes::Own : Transform::Axes::World);
}

}  // namespace Vrumble
