/*
 * Keeps this object above its target, and lends itself to the newer search both as the target and
 * as the source of points.
 */
#include "ride/deathmatch/placing/OlderFakerPlacer.h"

#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Quaternion.h"
#include "engine/scene/Transform.h"
#include "ride/deathmatch/placing/PositionCheckers.h"

namespace Vrumble::Deathmatching {

DEFINE_TYPE(FakerPlacer, BASES(Component) FIELDS(points, layerMask, sphereRadius))

void FakerPlacer::InitTarget(Transform& value) {
    target = &value;
    // Made only once: a later call swaps the target and leaves the search as it is.
    if (!search)
        search.emplace(GetTransform(), this, std::make_shared<PhysicsSpherePositionChecker>(sphereRadius, layerMask));
    FollowTarget();
}

void FakerPlacer::FollowTarget() {
    constexpr float Clearance = 0.5f;  // m between the ball and the ground
    if (!target) return;
    // The default radius of 3 gives a height of 3.5. Only the heading is taken over, so a tilting
    // target doesn't tilt the points.
    GetTransform().SetPositionAndRotation(PhysicsExtensions::SetY(target->Position(), sphereRadius + Clearance),
                                          Quaternion::Euler(0, target->Rotation().EulerAngles().y, 0));
}

std::vector<Vector3> FakerPlacer::GetPoints() const {
    std::vector<Vector3> places;
    for (const Transform* point : points)
        if (point) places.push_back(point->Position());
    return places;
}

}  // namespace Vrumble::Deathmatching
