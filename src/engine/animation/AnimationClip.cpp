/*
 * Works out a track's value at a time by finding the two keys around it and easing between them.
 * Before the first key and from the last one on, the outer key's value holds.
 */
#include "engine/animation/AnimationClip.h"

#include <algorithm>

namespace Engine {

DEFINE_TYPE(AnimationClip, BASES(Asset))

AnimatedField::Channels AnimationClip::Track::At(float time) const {
    // Finds the first key later than `time`, so exactly on a key that key is `from`.
    const auto next = std::ranges::upper_bound(keys, time, {}, &Key::time);
    if (next == keys.begin()) return keys.front().value;
    if (next == keys.end()) return keys.back().value;
    const Key &from = next[-1], &to = *next;
    if (ease == KeyEase::Step) return from.value;

    const float span = to.time - from.time, t = (time - from.time) / span;
    const float smooth = t * t * (3 - 2 * t);
    const Key& before = next - 1 == keys.begin() ? from : next[-2];
    const Key& after = next + 1 == keys.end() ? to : next[1];
    AnimatedField::Channels result;
    for (std::size_t i = 0; i < result.size(); ++i) {
        const float a = from.value[i], b = to.value[i];
        result[i] = a + (b - a) * (ease == KeyEase::Linear ? t : smooth);
        if (ease != KeyEase::Flow) continue;
        // Slopes are taken across the neighbouring keys and scaled to this span, so that the curve
        // passes a key without a kink. At either end the missing neighbour is replaced by the key
        // itself.
        const float slopeA = (b - before.value[i]) / (to.time - before.time) * span;
        const float slopeB = (after.value[i] - a) / (after.time - from.time) * span;
        result[i] += t * (1 - t) * ((1 - t) * slopeA - t * slopeB);
    }
    return result;
}

}  // namespace Engine
