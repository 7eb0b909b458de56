/*
 * Strikes cars with lightning for a limited time. Activate starts a timed stream whose ticks call
 * StrikeFirstSeen, which picks one car and hands its position to ThunderAndLightning. Callers can
 * also give cars or a position directly, without the stream.
 */
#include "world/props/Mjolnir.h"

#include "core/physics/PhysicsExtensions.h"
#include "engine/events/Streams.h"
#include "engine/time/Time.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

DEFINE_TYPE(Mjolnir,
            BASES(Component) FIELDS(targetGroups, thunderDuration, thunderInterval, thunder, source) CALLS(Activate))

void Mjolnir::Activate() {
    // With 6 seconds and a tick each 0.3, about twenty ticks pass before the first one at or after
    // the end closes the stream.
    const double end = Time::Now() + thunderDuration;
    Own(Streams::Interval(thunderInterval)
            .TakeWhile([end](std::int64_t) { return Time::Now() < end; })
            .Subscribe([this](std::int64_t) { StrikeFirstSeen(); }));
}

void Mjolnir::StrikeFirstSeen() {
    for (const CarGroup group : targetGroups) {
        for (const VehicleController* car : VehicleRegistry::GetGroup(group)) {
            if (!CarExtensions::IsInGame(car) || !PhysicsExtensions::IsInCameraViewport(car->GetTransform(), 0))
                continue;
            // Returning here keeps it to one strike a tick; if no car is in sight, the tick does
            // nothing.
            return ThunderAndLightning(car->GetTransform().Position());
        }
    }
}

void Mjolnir::ThunderAndLightning(const std::vector<VehicleController*>& vehicles) {
    for (const VehicleController* car : vehicles)
        if (CarExtensions::IsInGame(car)) ThunderAndLightning(car->GetTransform().Position());
}

void Mjolnir::ThunderAndLightning(Vector3 position) {
    constexpr float Flash = 0.2f;  // seconds
    if (thunder) DestroyAfter(Instantiate(*thunder, position), Flash);
    if (source) source->Play();
}

}  // namespace Vrumble
