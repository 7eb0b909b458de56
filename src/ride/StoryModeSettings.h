#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

struct MissionInfo;

/// The story. There is none yet.
class StoryModeSettings {
public:
    /// The mission that takes the place of the numbered one with that index. Null where the story has none.
    static const MissionInfo* TryGetMission(int) { return nullptr; }
};

}  // namespace Vrumble
