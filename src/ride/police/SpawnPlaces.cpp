#include "ride/police/SpawnPlaces.h"

#include <algorithm>
#include <cmath>
#include <vector>

#include "core/names/Literals.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/math/Quaternion.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {
namespace {

constexpr int RangeInCells = 3;        ///< the district isn't built further away
constexpr std::size_t LongestWay = 4;  ///< cells along the roads to the player, both ends included
constexpr float AngleStep = 30;        ///< degrees
constexpr float NearerRing = 0.8f;     ///< part of the wanted distance, for small areas
constexpr Vector3 Room{4, 1.5f, 6};    ///< m that a car needs, whichever way it stands
constexpr float RoomHeight = 1.5f;     ///< of its middle above the ground
constexpr float CastHeight = 5;        ///< m above the player from which the ground is looked for
constexpr LayerMask GroundLayers = Layers({Literals::LAYER::Ground, Literals::LAYER::Road});

std::vector<Vector3> GetCandidates(Vector3 wanted, Vector3 player) {
    std::vector<Vector3> result;
    if (const Roadmap* roadmap = Roadmap::Current()) {
        const Cell goal = roadmap->GetNearestRoad(player);
        for (const Cell road : roadmap->GetRoadsAround(player, RangeInCells, 0)) {
            const std::size_t length = roadmap->FindPath(road, goal).size();
            if (0 < length && length <= LongestWay) result.push_back(Map::Cell2Position(road));
        }
    } else {
        for (const float reach : {1.f, NearerRing})
            for (float angle = 0; angle < 360; angle += AngleStep)
                result.push_back(player + Quaternion::Euler(0, angle, 0) * (wanted - player) * reach);
    }
    std::ranges::stable_sort(result, {}, [&](Vector3 place) { return SquaredDistance(place, wanted); });
    return result;
}

/// The ground there, if a car can stand on it.
std::optional<Vector3> FindRoom(Vector3 place, float height) {
    const auto ground = SpawnPlaces::FindGround(PhysicsExtensions::SetY(place, height));
    if (!ground) return std::nullopt;
    const Vector3 middle = *ground + Vector3::Up() * RoomHeight;
    if (!Physics::OverlapBox(middle, Room, {}, AllLayers, Triggers::Ignored).empty()) return std::nullopt;
    return ground;
}

}  // namespace

std::optional<Vector3> SpawnPlaces::FindGround(Vector3 place) {
    const Vector3 above = place + Vector3::Up() * CastHeight;
    const auto hit = Physics::CastRay(above, -Vector3::Up(), 2 * CastHeight, AllLayers, Triggers::Ignored);
    if (!hit || !(GroundLayers & Layers({hit->collider->Owner().Layer()}))) return std::nullopt;
    return hit->point;
}

bool SpawnPlaces::IsWalledOff(Vector3 place, Vector3 player) {
    constexpr LayerMask Walls = Layers({0, Literals::LAYER::UNDESTRUCTABLE});
    constexpr Vector3 AboveGround{0, 0.6f, 0};
    return Physics::CastLine(player + AboveGround, place + AboveGround, Walls, Triggers::Ignored).has_value();
}

std::optional<Vector3> SpawnPlaces::FindNear(Vector3 wanted, Vector3 player, float viewMargin, SparedWedge spared) {
    for (const Vector3 place : GetCandidates(wanted, player)) {
        if (PhysicsExtensions::IsInCameraViewport(place, viewMargin)) continue;
        if (std::abs(PhysicsExtensions::AngleTo(player, spared.heading, place)) < spared.halfAngle) continue;
        // Without roads police drive straight at the player.
        if (!Roadmap::Current() && IsWalledOff(place, player)) continue;
        if (const auto room = FindRoom(place, player.y)) return room;
    }
    return std::nullopt;
}

}  // namespace Vrumble
