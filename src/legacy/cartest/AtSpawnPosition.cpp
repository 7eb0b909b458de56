/*
 * Places its object at the map generator's spawn position once, on creation.
 */
#include "legacy/cartest/AtSpawnPosition.h"

#include "engine/scene/Transform.h"
#include "world/map/MapGenerator.h"

namespace Vrumble {

DEFINE_TYPE(AtSpawnPosition, BASES(Component))

void AtSpawnPosition::OnCreate() {
    GetTransform().SetPosition(MapGenerator::SpawnPosition());
}

}  // namespace Vrumble
