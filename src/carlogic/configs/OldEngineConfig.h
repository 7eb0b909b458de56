#pragma once

#include <vector>

#include "core/Vrumble.h"
#include "engine/math/Vector2.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

class CurvedValue;
struct OldEngineStats;

/// A curve by its points alone: x is the time, y the value. Applied, it goes smoothly through them.
struct CurveConfig {
    DECLARE_RECORD(CurveConfig)
    std::vector<Vector2> keyframes;
};

struct CurvedValueConfig {
    DECLARE_RECORD(CurvedValueConfig)
    float maxValue = 0;
    CurveConfig curve;

    static CurvedValueConfig Capture(const CurvedValue& value);
    void Apply(CurvedValue& value) const;
};

/// The engine of a two-axle car, as its configuration keeps it.
struct OldEngineConfig {
    DECLARE_RECORD(OldEngineConfig)
    float maxSpeed = 28;  ///< m/s
    CurvedValueConfig torque;
    CurvedValueConfig boost;
    CurvedValueConfig turn;

    static OldEngineConfig Capture(const OldEngineStats& engine);
    void Apply(OldEngineStats& engine) const;
};

}  // namespace Vrumble
