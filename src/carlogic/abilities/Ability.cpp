/*
 * Ties an ability to its car: Entry comes with the engine, Teardown with a crash or the end of the
 * object.
 */
#include "carlogic/abilities/Ability.h"

#include "core/storage/CustomPrefs.h"
#include "engine/events/Stream.h"
#include "engine/events/Streams.h"
#include "engine/physics/Body.h"
#include "engine/ui/Sprite.h"
#include "vehicles/damage/DamageSource.h"

namespace Vrumble {

DEFINE_TYPE(Ability, BASES(Component) FIELDS(icon) CALLS(Activate))

void Ability::Init(VehicleController& vehicle) {
    controller = &vehicle;
    Own(vehicle.Crashed().Subscribe([this](const DamageSource&) { Teardown(); }));
    const auto enter = [this](Unit) {
        hasEntered = true;
        Entry();
    };
    // A running engine has already raised its start, so waiting for the event would miss it.
    // Otherwise only the first start counts, and restarts don't enter again.
    if (vehicle.GetEngine().IsRunning()) return enter({});
    Own(Streams::From(vehicle.Started()).First().Subscribe(enter));
}

void Ability::SetData(const std::string& json) {
    CustomPrefs::SetString(TypeName(), json);
}

float Ability::CarSpeed() const {
    constexpr float KmhInMps = 3.6f;
    // 10 m/s gives 36 km/h.
    return CarBody().Velocity().Length() * KmhInMps;
}

}  // namespace Vrumble
