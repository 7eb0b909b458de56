#pragma once

#include "core/Vrumble.h"

namespace Vrumble {

class GameMode;
class Location;
struct MissionInfo;

/// The story. There is none yet.
class StoryModeSettings {
public:
    /// The mission that takes the place of the numbered one with that index. Null where the story has none.
    static const MissionInfo* TryGetMission(int) { return nullptr; }
    /// The story's mode, when the player has learned to play and the story goes on somewhere. Null otherwise.
    static GameMode* GetDueMode() { return nullptr; }
    /// Where the story goes on.
    static Location* GetCurrentLocation() { return nullptr; }
};

}  // namespace Vrumble
