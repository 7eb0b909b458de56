#pragma once

#include <string>

#include "core/Vrumble.h"
#include "engine/physics/FrictionCurve.h"
#include "engine/types/Reflect.h"

namespace Vrumble {

/// How a tyre holds, as configurations keep it. What a text leaves out is 0, so that tyre doesn't hold at all.
struct FrictionCurveConfig {
    DECLARE_RECORD(FrictionCurveConfig)
    float extremumSlip = 0;
    float extremumValue = 0;
    float asymptoteSlip = 0;
    float asymptoteValue = 0;
    float stiffness = 0;

    static FrictionCurveConfig Capture(const FrictionCurve& curve) {
        return {curve.extremumSlip, curve.extremumValue, curve.asymptoteSlip, curve.asymptoteValue, curve.stiffness};
    }
    FrictionCurve ToCurve() const { return {extremumSlip, extremumValue, asymptoteSlip, asymptoteValue, stiffness}; }
    /// "" when there are none.
    std::string GetDifferencesInfo(const FrictionCurveConfig& other) const;
};

}  // namespace Vrumble
