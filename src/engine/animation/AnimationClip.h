#pragma once

#include <string>
#include <vector>

#include "engine/animation/AnimatedField.h"
#include "engine/assets/Asset.h"

namespace Engine {

/// How a value gets from one key to the next.
enum class KeyEase {
    Smooth,  ///< slow at both
    Linear,
    Flow,  ///< in one curve through all keys
    Step,  ///< all at once, at the next
};
ENUM_NAMES(KeyEase, Smooth, Linear, Flow, Step)

/// Values that change over time, and calls at given times. Every ".animation" file is one; `resources/Animations/`
/// tells how to write them.
class AnimationClip final : public Asset {
    DECLARE_TYPE(AnimationClip)
public:
    struct Key {
        float time = 0;  ///< seconds
        AnimatedField::Channels value{};
    };
    struct Track {
        AnimatedField field;
        KeyEase ease = KeyEase::Smooth;
        std::vector<Key> keys;  ///< in order of time, one at least

        AnimatedField::Channels At(float time) const;
    };
    /// A call to the animated object or one of its components.
    struct Call {
        float time = 0;  ///< seconds
        std::string operation;
        std::string argumentJson;  ///< "" for none
    };

    float Length() const { return length; }  ///< seconds
    bool Loops() const { return loops; }
    const std::vector<Track>& Tracks() const { return tracks; }
    /// The calls in order of time.
    const std::vector<Call>& Calls() const { return calls; }

private:
    friend class AnimationReader;

    float length = 0;
    bool loops = false;
    std::vector<Track> tracks;
    std::vector<Call> calls;
};

}  // namespace Engine
