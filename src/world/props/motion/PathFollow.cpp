/*
 * Steers an object round a closed list of points, moving it forward and then turning it to the
 * current point.
 */
#include "world/props/motion/PathFollow.h"

#include "core/physics/PhysicsExtensions.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"

namespace Vrumble {

DEFINE_TYPE(PathFollow, BASES(Component) FIELDS(path, speed) CALLS(NextPoint))

void PathFollow::OnCreate() {
    // Fixed in the world once, or the path would move along with the object.
    for (Vector3& point : path) point = GetTransform().ToWorld(point);
}

void PathFollow::NextPoint() {
    if (!path.empty()) pathIndex = (pathIndex + 1) % path.size();
}

void PathFollow::OnFrame() {
    if (path.empty()) return;
    Transform& place = GetTransform();
    // Within 1 m counts as reached.
    if (SquaredDistance(place.Position(), path[pathIndex]) < 1) NextPoint();
    place.SetPosition(place.Position() + place.Forward() * (speed * Time::Delta()));
    const Vector3 ahead = PhysicsExtensions::SetY(path[pathIndex] - place.Position(), 0);
    // A zero vector gives no direction to face.
    if (ahead != Vector3()) place.SetForward(ahead);
}

}  // namespace Vrumble
