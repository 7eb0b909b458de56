#pragma once

#include <string>

#include "app/adverts/ShowResult.h"
#include "core/Vrumble.h"

namespace Vrumble {

/// Where windows and rides ask for adverts. Players of this game never see one: every request is finished at once, and
/// so the player gets at once what the window gives for watching.
class Ads {
public:
    /// What rewarded adverts are for, as the service that would show them calls it.
    struct PlacementID {
        static constexpr const char* Reward = "Reward";
        static constexpr const char* RewardRevive = "RewardRevive";
        static constexpr const char* RewardSP = "RewardSP";
        static constexpr const char* RewardChest = "RewardChest";
        static constexpr const char* RewardDoubleDayReward = "RewardDoubleDayReward";
        static constexpr const char* RewardQuestReset = "RewardQuestReset";
        static constexpr const char* RewardWheel = "RewardWheel";
    };

    static void Initialize();

    /// Windows offer their advert button only then.
    static bool IsRewardedAdReady();

    /// The callback hears of the result before the call returns. `location` is the asking window.
    static void ShowRewarded(const std::string& placement, const AdShowResultDelegate& callback,
                             const std::string& location);
    static void ShowInterstitial(const AdShowResultDelegate& callback, const std::string& location);

    /// Adds to the log "ads", once there is one.
    static void LogMessage(const std::string& message);
};

}  // namespace Vrumble
