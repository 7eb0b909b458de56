/*
 * Sorts the area's spawn points into four quarters once, on creation, and answers later questions
 * from them. A player move only stores the position; GetPoints picks the quarter by the latest
 * one, so its answer follows the player without new sorting. A random spawn point is drawn from
 * the whole area instead.
 */
#include "world/locations/prebuilt/PrecreatedSectorCluster.h"

#include "core/collections/RandomItem.h"
#include "core/logs/Log.h"
#include "engine/base/Format.h"
#include "engine/scene/SceneObject.h"

namespace Vrumble {

DEFINE_TYPE(PrecreatedSectorCluster, BASES(Component) FIELDS(spawnPoints, spawnPointObjects, enemySpawnPolicy))

void PrecreatedSectorCluster::OnCreate() {
    constexpr int QuartersPerSide = 2;
    constexpr float BufferZone = 50;  // metres
    points = GridedPoints(spawnPointObjects, QuartersPerSide, BufferZone);
    Log::Console(points.ToString());
}

std::vector<Vector3> PrecreatedSectorCluster::GetPoints() const {
    std::vector<Vector3> positions;
    // Null entries are left out, so the result can be shorter than the quarter's list.
    for (const Transform* point : GetSpawnPointObjects(lastPlayerPos))
        if (point) positions.push_back(point->Position());
    return positions;
}

const std::vector<Handle<Transform>>& PrecreatedSectorCluster::GetSpawnPointObjects(Vector3 position) const {
    return points.GetTransforms(position);
}

const Transform* PrecreatedSectorCluster::GetRandomSpawnPoint() const {
    Handle<Transform> selected;
    // The filter keeps null entries out of the draw.
    if (!TryGetRandomItem(spawnPointObjects, selected, [](const Transform* point) { return point != nullptr; })) {
        Log::Warning("the area " + Name() + " has no spawn points, so rides begin at its origin");
        return nullptr;
    }
    const Vector3 position = selected->Position();
    Log::Console(
        Format("selected spawn point: ({0}, {1}, {2}) ({3})", position.x, position.y, position.z, selected->Name()));
    return selected;
}

}  // namespace Vrumble
