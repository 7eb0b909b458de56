#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/scene/Handle.h"

namespace Engine {
class Body;
}

namespace Vrumble {

/// What an attack leaves alone. With the player's car it spares every other that he drives in the ride.
class SparedBodies {
public:
    void Add(const Body& body);
    bool Contain(const Body& body) const;

private:
    std::vector<Handle<const Body>> bodies;
};

}  // namespace Vrumble
