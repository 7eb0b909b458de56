#pragma once

#include <functional>

#include "core/Vrumble.h"
#include "engine/math/Quaternion.h"

namespace Vrumble {

/// What a driver wants of a vehicle.
struct DrivingInput {
    float forward = 0;  ///< 1 drives forward, -1 backward
    float steer = 0;    ///< 1 is full right, -1 full left

    static constexpr DrivingInput BackwardOnly() { return {-1, 0}; }
    static constexpr DrivingInput CreateForward(float steer) { return {1, steer}; }
    /// Full speed and full steer towards a point. One straight ahead or behind is on the right.
    static constexpr DrivingInput CreateFromOriginAndDir(Vector3 origin, Quaternion rotation, Vector3 target) {
        return CreateForward(Cross(rotation * Vector3::Forward(), target - origin).y >= 0 ? 1 : -1);
    }

    bool operator==(const DrivingInput&) const = default;
};

/// Asked in every physics step: the player's fingers, or somebody's plan.
using IDrivingInputSource = std::function<DrivingInput()>;

}  // namespace Vrumble
