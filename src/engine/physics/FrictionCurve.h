#pragma once

#include "engine/types/Reflect.h"

namespace Engine {

/// How hard a tyre holds, by how much it slips. The hold is a multiple of the load on the wheel: `extremumValue` up
/// to `extremumSlip`, then less and less down to `asymptoteValue` at `asymptoteSlip`.
struct FrictionCurve {
    DECLARE_RECORD(FrictionCurve)

    float extremumSlip = 0.4f;
    float extremumValue = 1;
    float asymptoteSlip = 0.8f;
    float asymptoteValue = 0.5f;
    float stiffness = 1;  ///< multiplies the whole curve

    float Hold(float slip) const;

    bool operator==(const FrictionCurve&) const = default;
};

}  // namespace Engine
