#pragma once

#include <map>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/animation/AnimationClip.h"
#include "engine/scene/Handle.h"

namespace Engine {

/// Which clip follows which, and why: the states that animators go through. Every ".animator" file is one;
/// `resources/Animations/` tells how to write them.
class AnimatorController final : public Asset {
    DECLARE_TYPE(AnimatorController)
public:
    /// The way into another state.
    struct Change {
        DECLARE_RECORD(Change)

        std::string to;
        std::vector<std::string> when;  ///< all have to hold: "Play", "!Play", "speed > 3", "speed < 3"
        std::optional<float> after;     ///< how much of the clip has to be over: 1 is all of it, 2 is twice. When left
                                        ///< out, all of it if there is no condition, else nothing
        float blend = 0;                ///< seconds in which values glide into those of the new state
    };
    struct State {
        DECLARE_RECORD(State)

        std::string name;
        Handle<AnimationClip> clip;  ///< without one, nothing moves and a second counts as its length
        float speed = 1;
        std::vector<Change> next;  ///< the first that holds is taken
    };
    /// States of which one is the current one. Layers run beside each other; where two change the same, the later wins.
    struct Layer {
        DECLARE_RECORD(Layer)

        std::string name = "Base";
        std::vector<State> states;    ///< it begins with the first
        std::vector<Change> fromAny;  ///< ways out of every state; they go first

        const State* Find(std::string_view stateName) const;
    };

    std::vector<Layer> layers;
    std::vector<std::string> triggers;     ///< hold until a change has used them
    std::map<std::string, bool> booleans;  ///< with the values that they begin with
    std::map<std::string, float> numbers;

    /// Raises DataError for a state or parameter that doesn't exist.
    void Check() const;
};

/// One condition of a change, taken apart.
struct AnimatorCondition {
    explicit AnimatorCondition(std::string_view text);

    enum class Kind { Holds, HoldsNot, Above, Below };
    Kind kind = Kind::Holds;
    std::string_view parameter;
    float limit = 0;
};

}  // namespace Engine
