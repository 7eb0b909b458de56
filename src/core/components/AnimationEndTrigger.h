#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Passes on what a clip calls at its end.
class AnimationEndTrigger final : public Component {
    DECLARE_TYPE(AnimationEndTrigger)
public:
    Event<> AnimationEnded;

    void AnimationEnd() { AnimationEnded.Raise(); }
};

}  // namespace Vrumble
