#pragma once

#include <cmath>
#include <optional>
#include <vector>

#include "engine/input/InputQueue.h"
#include "engine/math/Random.h"
#include "engine/scene/Transform.h"
#include "engine/time/Time.h"
#include "vehicles/CarExtensions.h"
#include "vehicles/VehicleController.h"
#include "vehicles/driving/IInput.h"
#include "vehicles/driving/TouchInput.h"
#include "vehicles/registry/VehicleRegistry.h"
#include "world/roadmap/Roadmap.h"

namespace Vrumble {

/// Plays like somebody who knows the streets but not what is in them: on and on, with a turn here and there. As long
/// as it lives, it is the game's input.
class Thumbs final : public IInput {
public:
    /// Keeps the car so many metres to the right of the middle of the road.
    explicit Thumbs(float aside = 0) : aside(aside) { TouchInput::OverrideInput(*this); }
    ~Thumbs() { TouchInput::OverrideWithDefault(); }

    /// Decides what to do in the next frame.
    void Think() {
        if (Time::Scale() == 0) InputQueue::TapKey(Key::Return);  // closes a tip
        const VehicleController* car = VehicleRegistry::CurrentPlayer();
        if (!CarExtensions::IsInGame(car) || !Roadmap::Current()) return;
        const Transform& place = car->GetTransform();
        ChooseRoad(place);
        const Cell right = heading.TurnClockwise();
        const Vector3 goal = Map::Cell2Position(*next) + Vector3(float(right.col), 0, float(right.row)) * aside;
        const Vector3 way = place.DirectionToLocal(goal - place.Position());
        const float angle = std::atan2(way.x, way.z) * 180 / 3.14159f;
        steer = std::abs(angle) < 6 ? 0.f : angle > 0 ? 1.f : -1.f;
        BackOff(car->PhysicalModel()->GetSpeed());
    }

    const char* InputName() const override { return "thumbs"; }
    bool IsDoubleSideTouch() const override { return backingTime > 0; }
    float GetMainAxis() const override { return steer; }

private:
    void ChooseRoad(const Transform& place) {
        const Cell here = Map::Position2Cell(place.Position());
        if (next && here != *next && here.InRange(2, *next)) return;
        const Vector3 forward = place.Forward();
        if (!next)
            heading = std::abs(forward.x) > std::abs(forward.z) ? Cell(forward.x > 0 ? 1 : -1, 0)
                                                                : Cell(0, forward.z > 0 ? 1 : -1);
        std::vector<Cell> ways;
        for (const Cell way : {heading, heading, heading.TurnClockwise(), heading.TurnAnticlockwise()})
            if (Roadmap::Current()->IsRoad(here + way)) ways.push_back(way);
        heading = ways.empty() ? heading.Reverse() : ways[std::size_t(Random::Shared().Below(int(ways.size())))];
        next = here + heading;
    }

    void BackOff(float speed) {
        backingTime -= Time::Delta();
        standingTime = speed < 1.5f ? standingTime + Time::Delta() : 0;
        if (standingTime < 0.7f) return;
        standingTime = 0;
        backingTime = 0.8f;
        next.reset();  // whatever stood in the way still does
    }

    const float aside;
    Cell heading;
    std::optional<Cell> next;
    float steer = 0;
    float standingTime = 0;  ///< seconds
    float backingTime = 0;   ///< seconds for which it still backs off
};

}  // namespace Vrumble
