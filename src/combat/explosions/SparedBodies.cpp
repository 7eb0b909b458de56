/*
 * Keeps a plain list of bodies and searches it by identity, widened to the vehicles that the
 * player has driven.
 */
#include "combat/explosions/SparedBodies.h"

#include <algorithm>

#include "engine/physics/Body.h"
#include "vehicles/registry/VehicleRegistry.h"

namespace Vrumble {

void SparedBodies::Add(const Body& body) {
    bodies.push_back(&body);
}

bool SparedBodies::Contain(const Body& body) const {
    // Depends only on the body asked about, so one lookup serves the whole search.
    const bool isPlayers = VehicleRegistry::HasBeenPlayer(&body);
    return std::ranges::any_of(bodies, [&](const Body* spared) {
        return spared == &body || (isPlayers && VehicleRegistry::HasBeenPlayer(spared));
    });
}

}  // namespace Vrumble
