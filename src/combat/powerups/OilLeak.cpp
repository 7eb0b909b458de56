/*
 * Drops a puddle under the car at each tick of an interval, from the start until the powerup ends
 * or the car is out of the game.
 */
#include "combat/powerups/OilLeak.h"

#include "engine/events/Streams.h"
#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"

namespace Vrumble {

DEFINE_TYPE(OilLeak, BASES(InstantiativePowerup))
static const PowerupRegistration<OilLeak> oilLeakRegistration;

void OilLeak::OnStart() {
    dripping.Add(Streams::Interval(Interval).Subscribe([this](std::int64_t) { Drip(); }));
}

void OilLeak::Drip() {
    constexpr float Height = 0.2f;  // m
    if (!CarExtensions::IsInGame(Car())) return dripping.Clear();
    const Transform& car = Car()->GetTransform();
    const auto turn = float(Random::Shared().Below(360));
    // The parent is the car's own parent and not the car, so that the puddle stays where it fell.
    CreateFX({car.Position().x, Height, car.Position().z}, Quaternion::Euler(90, 0, turn), car.Parent());
}

void OilLeak::OnEnd() {
    activateFX.clear();  // the puddles dry by themselves
    // The base destroys whatever is still in the list, so the list has to be emptied before this
    // call.
    InstantiativePowerup::OnEnd();
    dripping.Clear();
}

}  // namespace Vrumble
