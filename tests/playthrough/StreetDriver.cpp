/*
 * Steers a car through a playthrough, one frame per call: it takes a target point, turns it into
 * the car's own axes and answers with throttle and steering. With a roadmap the target lies in the
 * cell `to`, shifted into the right-hand lane, and ChooseNext picks the next cell as soon as the
 * car enters that one. Without a roadmap the targets are the points of Round, in a circle.
 */
#include "StreetDriver.h"

#include <algorithm>
#include <cmath>
#include <iterator>
#include <vector>

#include "engine/physics/Body.h"
#include "engine/scene/Transform.h"
#include "world/map/Map.h"
#include "world/map/MapGenerator.h"
#include "world/roadmap/Roadmap.h"

using namespace Engine;
using namespace Vrumble;

namespace {

constexpr float LaneOffset = 0.9f;  ///< m to the right of the road's middle, clear of what is parked

/// Round the wrecks in the middle of an arena.
constexpr Vector3 Round[] = {{26, 0, 4}, {14, 0, 11}, {-12, 0, 9}, {-24, 0, 3}, {-14, 0, -9}, {4, 0, -10}, {24, 0, -3}};

}  // namespace

DrivingInput StreetDriver::operator()() {
    if (!car) return {};
    const Transform& place = car->GetTransform();
    const Vector3 position = place.Position();
    if (!Roadmap::Current()) {
        if ((Target() - position).Length() < 6) round = (round + 1) % std::size(Round);
    } else {
        // Both cells are equal before the first choice, and stay so where no road is near. Then
        // they follow the car, and ChooseNext is asked again in the next call.
        if (from == to) from = to = Map::Position2Cell(position);
        if (from == to || Map::Position2Cell(position) == to) ChooseNext();
    }

    const Vector3 way = place.DirectionToLocal(Target() - position);
    const float angle = std::atan2(way.x, way.z);
    const float speed = car->GetBody()->Velocity().Length();
    waiting = speed < 1 ? waiting + 1 : std::max(0, waiting - 1);
    // A car that stands still drives forward for 60 calls, then backs for 61, steering away from
    // the target, until the count starts afresh at 0. If it gets moving sooner, the count falls
    // and ends the backing early.
    if (waiting > 60) {  // stuck: back a little
        if (waiting > 120) waiting = 0;
        return {-1, angle > 0 ? -1.0f : 1.0f};
    }
    const bool isInCurve = std::abs(angle) > 0.3f || (!Roadmap::Current() && round > 0);
    const bool isTooFast = speed > (isInCurve ? 11 : 21);
    return {isTooFast ? -0.3f : 1.0f, std::clamp(angle * 2, -1.0f, 1.0f)};
}

/// Straight on at two of three junctions.
void StreetDriver::ChooseNext() {
    const Cell heading = to - from;
    from = to;
    const Roadmap* roads = Roadmap::Current();
    std::vector<Cell> ways;
    for (const Cell direction : {heading, heading.TurnClockwise(), heading.TurnAnticlockwise()})
        if (direction != Cell() && roads->IsRoad(from + direction)) ways.push_back(direction);
    if (heading == Cell())
        for (const Cell direction : Cell::AllDirections)
            if (roads->IsRoad(from + direction)) ways.push_back(direction);
    if (ways.empty()) ways.push_back(heading.Reverse());
    if (ways.size() > 1) ++junctions;
    // The junction is counted first, so numbers 1, 3 and 4 take the first way and numbers 2 and 5
    // the second. Where straight on is no road, the first way is itself a turn.
    to = from + ways[ways.size() > 1 && junctions % 3 == 2 ? 1 : 0];
}

Vector3 StreetDriver::Target() const {
    // Each ride turns the arena.
    if (!Roadmap::Current()) return MapGenerator::Instance()->GetTransform().Children()[0]->ToWorld(Round[round]);
    const Cell way = to - from;
    const Vector3 right = Vector3(static_cast<float>(way.row), 0, static_cast<float>(-way.col)) * LaneOffset;
    return Map::Cell2Position(to) + right;
}
