#pragma once

#include "core/Vrumble.h"
#include "engine/events/Event.h"

namespace Vrumble {

/// Belongs to a ride as long as its scene is there.
class ScoreService {
public:
    /// Raised at the ride's end.
    static Event<>& OnDestroyEvent() {
        static auto& destroyed = *new Event<>();
        return destroyed;
    }
};

}  // namespace Vrumble
