/*
 * Searches for spots around its object that the camera doesn't show. Points are kept in local
 * space and sorted by distance whenever some are added, so the first unseen one is also the
 * nearest. If all are seen, the furthest is pushed outward. `GetAvailablePoints` then spreads
 * places sideways from the result, without checking those against the camera.
 */
#include "ride/Locator.h"

#include <algorithm>

#include "core/collections/RandomItem.h"
#include "core/logs/Log.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/scene/SceneObject.h"
#include "world/map/Map.h"

namespace Vrumble {

DEFINE_TYPE(Locator, BASES(Component) FIELDS(localPoints, coeffs, devianceStepMultiplier, invisCheckThreshold))

namespace {

constexpr float ScaleStep = 0.2f;
constexpr float LargestScale = 10;  ///< a picture that reaches further has no end

}  // namespace

void Locator::AddLocalPoints(const std::vector<Vector3>& points) {
    localPoints.insert(localPoints.end(), points.begin(), points.end());
    std::ranges::stable_sort(localPoints, {}, &Vector3::SquaredLength);
}

Vector3 Locator::GetNearestInvisiblePoint() const {
    const auto isSeen = [this](Vector3 place) {
        return PhysicsExtensions::IsInCameraViewport(place, invisCheckThreshold);
    };
    for (const Vector3 point : localPoints)
        if (!isSeen(LocalToGlobal(point))) return LocalToGlobal(point);

    Log::Console("locator haven't invisible points");
    const Vector3 furthest = localPoints.empty() ? Vector3::Forward() : localPoints.back();
    Vector3 place;
    // Stretches x and z but keeps the height: (0, 0, -50) is tried at z = -60, then -70 and so on.
    // If none is unseen, the last place tried is returned.
    for (float scale = 1 + ScaleStep; scale < LargestScale; scale += ScaleStep) {
        place = LocalToGlobal({furthest.x * scale, furthest.y, furthest.z * scale});
        if (!isSeen(place)) break;
    }
    return place;
}

std::vector<Vector3> Locator::GetAvailablePoints() const {
    const Vector3 nearest = GetNearestInvisiblePoint();
    std::vector<Vector3> result{nearest};
    // With the defaults, -2 and 2 lie half a sector to either side.
    for (const int steps : coeffs) result.push_back(nearest + GetNormal(nearest) * (float(steps) * DevianceStep()));
    Shuffle(result);
    return result;
}

Vector3 Locator::LocalToGlobal(Vector3 point) const {
    return GetTransform().Position() + GetTransform().Rotation() * point;
}

Vector3 Locator::GetNormal(Vector3 worldPoint) const {
    const Vector3 way = GetTransform().DirectionToLocal(worldPoint - GetTransform().Position()).Normalized();
    // A quarter turn about the vertical axis: (0, 0, 1) becomes (1, 0, 0).
    return GetTransform().Rotation() * Vector3(way.z, way.y, -way.x);
}

float Locator::DevianceStep() const {
    return devianceStepMultiplier * float(Map::SectorSize());
}

}  // namespace Vrumble
