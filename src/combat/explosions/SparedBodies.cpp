#include "combat/explosions/SparedBodies.h"

#include <algorithm>

#include "engine/physics/Body.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

bool SparedBodies::Contain(const Body& body) const {
    const bool isPlayers = VehicleRegistry::HasBeenPlayer(&body);
    return std::ranges::any_of(bodies, [&](const Body* spared) {
        return spared == &body || (isPlayers && VehicleRegistry::HasBeenPlayer(spared));
    });
}

}  // namespace Vrumble
