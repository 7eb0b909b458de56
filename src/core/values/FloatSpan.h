#pragma once

#include <utility>

#include "core/values/IntSpan.h"

namespace Vrumble {

/// A range of numbers, both ends included.
class FloatSpan {
    DECLARE_RECORD(FloatSpan)

    constexpr FloatSpan() = default;
    constexpr FloatSpan(std::pair<float, float> ends) : FloatSpan(FromMinAndMax(ends.first, ends.second)) {}
    constexpr FloatSpan(IntSpan span) : FloatSpan(FromMinAndMax(float(span.Min()), float(span.Max()))) {}
    /// Makes a span from two ends in any order.
    static constexpr FloatSpan FromMinAndMax(float a, float b) {
        FloatSpan span;
        span.since = a < b ? a : b;
        span.duration = a < b ? b - a : a - b;
        return span;
    }

    constexpr float Min() const { return since; }
    constexpr float Duration() const { return duration; }
    constexpr float Max() const { return since + duration; }
    constexpr bool Contains(float value) const { return Min() <= value && value <= Max(); }
    constexpr float Clamp(float value) const { return value < Min() ? Min() : value > Max() ? Max() : value; }

    /// Where the value lies between the ends, from 0 to 1; values outside go beyond that.
    constexpr float FractionOf(float value) const { return (value - Min()) / duration; }
    constexpr float ValueOfFraction(float fraction) const { return Min() + duration * fraction; }

    float RollRandom() const;

    constexpr bool operator==(const FloatSpan&) const = default;

private:
    float since = 0;
    float duration = 0;
};

}  // namespace Vrumble
