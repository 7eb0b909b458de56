#pragma once

#include <algorithm>

#include "engine/input/InputQueue.h"
#include "engine/physics/Body.h"
#include "engine/physics/Physics.h"
#include "engine/platform/Display.h"
#include "engine/scene/SceneObject.h"
#include "legacy/cars/Car_old.h"

namespace Vrumble::Legacy {

/// Plays the first game with one thumb on the screen: of left, straight on and right it takes the way that keeps
/// furthest from chasers and obstacles.
class FirstGameThumb {
public:
    ~FirstGameThumb() { Hold(0); }

    /// Decides what to do in the next frame.
    void Think() {
        const Car_old* car = Car_old::Player();
        if (!car || ++frames % 4 != 0) return;
        Hold(std::ranges::max({0, side, -1, 1}, {}, [&](int steer) { return Clearance(*car, steer); }));
    }

    /// Touches the left or the right half, or with 0 neither.
    void Hold(int newSide) {
        if (newSide == side) return;
        if (side != 0) InputQueue::EndTouch(finger);
        side = newSide;
        const Vector2 place{(0.5f + 0.3f * float(side)) * float(Display::Width()), 0.5f * float(Display::Height())};
        if (side != 0) InputQueue::BeginTouch(finger = 3 - finger, place);
    }

private:
    /// Metres, up to a few, by which that steering misses everything in the next second.
    static float Clearance(const Car_old& car, int steer) {
        constexpr float StepSeconds = 0.15f;
        Vector3 place = car.GetTransform().Position() + Vector3::Up();
        Vector3 velocity = car.GetTransform().Forward() * 6 + car.GetBody().Velocity() * 0.65f;
        float least = 9;
        for (int step = 1; step <= 7; ++step) {
            velocity = Quaternion::Euler(0, 95 * float(steer) * StepSeconds, 0) * velocity;
            place += velocity * StepSeconds;
            if (!Physics::OverlapBox(place, {5, 0.6f, 5}, {}, Layers({0}), Triggers::Ignored).empty())
                least = std::min(least, 0.4f * float(step));
            for (const Car_old* enemy : Car_old::Enemies()) {
                const Vector3 moved = enemy->GetBody().Velocity() * (StepSeconds * float(step));
                least = std::min(least, Distance(enemy->GetTransform().Position() + moved, place));
            }
        }
        return least;
    }

    int side = 0;
    int finger = 1;
    int frames = 0;
};

}  // namespace Vrumble::Legacy
