/*
 * Decides whether a car may appear at a place, by rules that can be combined. Each rule looks at
 * the world at the moment of the call and stores nothing, so an answer may be outdated a frame
 * later.
 */
#include "ride/deathmatch/placing/PositionCheckers.h"

#include <algorithm>
#include <array>

#include "core/names/Literals.h"
#include "core/physics/PhysicsExtensions.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "world/map/Cell.h"
#include "world/map/IPositionBunchProvider.h"
#include "world/map/Map.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble::Deathmatching {

bool ComplexPositionChecker::CheckPosition(Vector3 position) const {
    // Stops at the first refusal, so later checkers may not be asked. An empty list accepts
    // everything.
    return std::ranges::all_of(checkers, [&](const auto& checker) { return checker->CheckPosition(position); });
}

bool VisibilityPositionChecker::CheckPosition(Vector3 position) const {
    return !PhysicsExtensions::IsInCameraViewport(position, radius);
}

bool PhysicsSpherePositionChecker::CheckPosition(Vector3 position) const {
    std::array<Collider*, 16> buffer;
    const int count = Physics::OverlapSphere(position, sphereRadius, buffer, layerMask, Triggers::Ignored);
    // Only the first `count` entries have been filled; the others must not be read. With none
    // found the place is free.
    return std::all_of(buffer.begin(), buffer.begin() + count,
                       [](const Collider* found) { return found->Owner().Tag() == Literals::TAG::Ignore; });
}

bool ReachablePositionChecker::CheckPosition(Vector3 position) const {
    constexpr std::size_t LongestWay = 8;  // cells
    const Roadmap* roads = Roadmap::Current();
    if (!roads) return IsInArea(position);
    const Cell cell = Map::Position2Cell(position);
    if (!player || !roads->IsRoad(cell)) return false;
    const std::size_t length = roads->FindPath(cell, roads->GetNearestRoad(player->Position())).size();
    // An empty path counts as no way. 8 cells still pass, 9 don't.
    return 0 < length && length <= LongestWay;
}

bool ReachablePositionChecker::IsInArea(Vector3 position) const {
    constexpr float Slack = 1.5f;  // m by which a place may lie beside its spawn point
    if (!area) return true;
    // Areas are built around the origin.
    const auto isFurtherOut = [&](Vector3 point) { return point.Length() + Slack >= position.Length(); };
    // Only the distance from the origin counts: a spawn point 50 m out admits places up to 51.5 m
    // out, in whatever direction. An area without points admits none.
    return std::ranges::any_of(area->GetPoints(), isFurtherOut);
}

}  // namespace Vrumble::Deathmatching
