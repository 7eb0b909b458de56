#pragma once

#include <utility>

#include "core/Vrumble.h"
#include "engine/math/AnimationCurve.h"

namespace Vrumble {

/// A number that follows a curve up to its maximum.
class CurvedValue {
    DECLARE_RECORD(CurvedValue)

public:
    CurvedValue() = default;
    CurvedValue(float maxValue, AnimationCurve curve) : curve(std::move(curve)), maxValue(maxValue) {}

    /// The coefficient goes from 0 to 1.
    float Evaluate(float coeff01) const { return maxValue * curve.Evaluate(coeff01); }

    AnimationCurve curve;
    float maxValue = 0;
};

}  // namespace Vrumble
