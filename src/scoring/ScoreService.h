#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"
#include "engine/scene/Component.h"

namespace Vrumble {

/// Tells the scores that the scene of the ride goes.
class ScoreService final : public Component {
    DECLARE_TYPE(ScoreService)
public:
    static Event<>& OnDestroyEvent();

protected:
    void OnDestroy() override { OnDestroyEvent().Raise(); }
};

}  // namespace Vrumble
