#pragma once

#include <vector>

#include "engine/types/Reflect.h"

namespace Engine {

struct CurveKey {
    DECLARE_RECORD(CurveKey)

    float time = 0;
    float value = 0;
    float inSlope = 0;   ///< value per unit of time, just before the key
    float outSlope = 0;  ///< slope just after the key
};

/// How a curve goes on before its first and after its last key.
enum class CurveEnd {
    Hold,      ///< at the value of that key
    Repeat,    ///< from the other end again
    PingPong,  ///< back the way it came
};
ENUM_NAMES(CurveEnd, Hold, Repeat, PingPong)

/// A value that changes over time, smoothly from key to key. Without keys it is 0.
class AnimationCurve {
    DECLARE_RECORD(AnimationCurve)

public:
    CurveEnd before = CurveEnd::Hold;
    CurveEnd after = CurveEnd::Hold;

    AnimationCurve() = default;
    explicit AnimationCurve(std::vector<CurveKey> keys) { SetKeys(std::move(keys)); }

    static AnimationCurve Linear(float startTime, float startValue, float endTime, float endValue);
    /// Flat at both ends.
    static AnimationCurve EaseInOut(float startTime, float startValue, float endTime, float endValue);

    float Evaluate(float time) const;

    /// The keys in order of time.
    const std::vector<CurveKey>& Keys() const { return keys; }
    void SetKeys(std::vector<CurveKey> keys);
    /// Adds a key and smooths the slopes there and at its neighbours. False, and no change, when that time has a key.
    bool Add(float time, float value);
    void RemoveAt(std::size_t index);

private:
    void Smooth(std::size_t index);

    std::vector<CurveKey> keys;
};

}  // namespace Engine
