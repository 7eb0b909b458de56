#pragma once

#include "engine/math/Vector3.h"
#include "engine/types/Reflect.h"

namespace Engine {

enum class RollOff {
    Logarithmic,  ///< halves with each doubling of the distance, and never ends
    Linear,       ///< reaches silence at the greatest distance
};
ENUM_NAMES(RollOff, Logarithmic, Linear)

/// How much a sound belongs to its place.
struct Spatial {
    DECLARE_RECORD(Spatial)

    float blend = 0;  ///< 0: heard the same everywhere; 1: all from its place
    RollOff rollOff = RollOff::Logarithmic;
    float minDistance = 1;   ///< metres; nearer doesn't get louder
    float maxDistance = 50;  ///< metres; farther doesn't get quieter

    /// The part of its loudness that is left at that distance from the listener.
    float Loudness(float distance) const;
};

}  // namespace Engine
