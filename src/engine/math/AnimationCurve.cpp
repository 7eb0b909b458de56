/*
 * Holds a curve as keys in order of time and works out its value between them. Evaluate first
 * brings a time outside the keys back among them, then finds the two keys around it and blends
 * their values and slopes. Its binary search, like that of Add, relies on the order that SetKeys
 * makes by sorting and Add keeps by inserting in place.
 */
#include "engine/math/AnimationCurve.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/math/Numbers.h"

namespace Engine {
namespace {

// Keys at the same time would divide by zero, so they count as flat.
float SlopeBetween(const CurveKey& a, const CurveKey& b) {
    return b.time > a.time ? (b.value - a.value) / (b.time - a.time) : 0;
}

/// A time among the keys that stands for one outside them.
float Inside(float time, float first, float last, CurveEnd end) {
    // Wrapping is counted from the first key. With keys from 2 to 6, time 7 becomes 2 + 1 = 3 with
    // Repeat and 2 + 3 = 5 with PingPong.
    switch (end) {
        case CurveEnd::Repeat:
            return first + Repeat(time - first, last - first);
        case CurveEnd::PingPong:
            return first + PingPong(time - first, last - first);
        default:
            return std::clamp(time, first, last);
    }
}

}  // namespace

DEFINE_TYPE(CurveKey, FIELDS(time, value, inSlope, outSlope))
DEFINE_TYPE(AnimationCurve, PROPERTY("keys", Keys, SetKeys) FIELDS(before, after))

AnimationCurve AnimationCurve::Linear(float startTime, float startValue, float endTime, float endValue) {
    CurveKey start{startTime, startValue}, end{endTime, endValue};
    start.inSlope = start.outSlope = end.inSlope = end.outSlope = SlopeBetween(start, end);
    return AnimationCurve({start, end});
}

// The slopes stay at their default of 0. From 0 to 1, a quarter of the way gives about 0.16.
AnimationCurve AnimationCurve::EaseInOut(float startTime, float startValue, float endTime, float endValue) {
    return AnimationCurve({{startTime, startValue}, {endTime, endValue}});
}

float AnimationCurve::Evaluate(float time) const {
    if (keys.empty()) return 0;
    const float first = keys.front().time, last = keys.back().time;
    // Covers a single key too; a span of zero must not reach Inside.
    if (first == last) return keys.back().value;
    if (time < first) time = Inside(time, first, last, before);
    if (time > last) time = Inside(time, first, last, after);

    // The first key later than `time`, so `length` below is above zero. Where keys share a time
    // the curve jumps, and the last of them counts.
    const auto next = std::ranges::upper_bound(keys, time, {}, &CurveKey::time);
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    const CurveKey &a = *(next - 1), &b = *next;

    // Cubic Hermite
    const float length = b.time - a.time;
    // Slopes are per unit of time but t runs from 0 to 1, hence the factor `length` on them.
    const float t = (time - a.time) / length, t2 = t * t, t3 = t2 * t;
    return (2 * t3 - 3 * t2 + 1) * a.value + (t3 - 2 * t2 + t) * length * a.outSlope + (3 * t2 - 2 * t3) * b.value +
           (t3 - t2) * length * b.inSlope;
}

void AnimationCurve::SetKeys(std::vector<CurveKey> newKeys) {
    // Stable, because the order of keys with the same time decides which way the curve jumps.
    std::ranges::stable_sort(newKeys, {}, &CurveKey::time);
    keys = std::move(newKeys);
}

bool AnimationCurve::Add(float time, float value) {
    const auto place = std::ranges::lower_bound(keys, time, {}, &CurveKey::time);
    if (place != keys.end() && place->time == time) return false;
    // Kept as a number, since the insertion makes `place` invalid.
    const std::size_t index = place - keys.begin();
    keys.insert(place, {time, value});
    // Overwrites the slopes of both neighbours, even those set by hand.
    for (std::size_t i = index == 0 ? 0 : index - 1; i <= index + 1 && i < keys.size(); ++i) Smooth(i);
    return true;
}

// The neighbours keep their slopes.
void AnimationCurve::RemoveAt(std::size_t index) {
    if (index >= keys.size()) throw IndexError("the curve has no such key");
    keys.erase(keys.begin() + std::ptrdiff_t(index));
}

void AnimationCurve::Smooth(std::size_t index) {
    CurveKey& key = keys[index];
    const bool hasPrevious = index > 0, hasNext = index + 1 < keys.size();
    const float before = hasPrevious ? SlopeBetween(keys[index - 1], key) : 0;
    const float after = hasNext ? SlopeBetween(key, keys[index + 1]) : 0;
    // Slopes of 2 and 4 give 3. At an end the missing side is 0, so the sum is the other slope; a
    // lone key is flat.
    key.inSlope = key.outSlope = hasPrevious && hasNext ? (before + after) / 2 : before + after;
}

}  // namespace Engine
