/*
 * Tells whether an object carries the boss marker, and holds the single event that
 * SetVehicleAsBoss raises and listeners share.
 */
#include "combat/weapons/targets/ZombieBossSetter.h"

#include "engine/base/FirstUse.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(ZombieBossSetter, BASES(Component))

bool ZombieBossSetter::ContainsInRegistry(const SceneObject& object) {
    return object.Get<ZombieBossSetter>();
}

Event<VehicleController&>& ZombieBossSetter::BossAppeared() {
    // Made at the first call, so it does not matter whether a listener or a boss comes first.
    static FirstUse<Event<VehicleController&>> appeared;
    return appeared;
}

}  // namespace Vrumble
