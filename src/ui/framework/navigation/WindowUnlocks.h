#pragma once

#include <functional>
#include <string>
#include <string_view>

#include "core/Vrumble.h"

namespace Vrumble {

/// Which windows the player has got far enough for. Some open with a level of the timeline or of the missions: as soon
/// as its reward is gained.
class WindowUnlocks {
public:
    /// A way of progress that opens windows. The progression sets both ways; until then they lock nothing.
    struct Road {
        /// The index of the level that opens the window of that name, -1 when none does.
        std::function<int(const std::string& windowName)> levelIndexOf;
        std::function<bool(int levelIndex)> isRewardGained;
        /// Whether the player may collect the reward. None on a road whose rewards come by themselves.
        std::function<bool(int levelIndex)> isReached = {};
    };
    static void SetTimeline(Road road);
    static void SetMissions(Road road);

    /// By the name of the window's class.
    static bool IsAvailable(std::string_view windowType);
    /// Whether the player only has to collect a level's reward to open it.
    static bool IsRewardWaiting(std::string_view windowType);
    /// Whether a road has opened it, or none ever does.
    static bool IsWindowOpenedInTimeline(const std::string& name);
    static int GetLevelInTimeline(const std::string& name);
    static int GetLevelInMissions(const std::string& name);
};

}  // namespace Vrumble
