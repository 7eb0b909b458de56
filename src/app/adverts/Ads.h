#pragma once

#include <string>

#include "app/adverts/InterstitialMode.h"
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
        static constexpr const char* WheelOfFortune = "WheelOfFortune";

        struct Interstitial {
            static constexpr const char* Basic = "Interstitial";
            static constexpr const char* Hard = "InterstitialTestBeforeRace";
        };
        struct RewardedAd {
            static constexpr const char* Basic = "rewardedVideo";
            static constexpr const char* WhenInterstitial = "InterstitialRewarded";
            static constexpr const char* HardInterstitial = "InterstitialTestBeforeRaceReward";
        };
        static const char* GetInterstitialId(InterstitialMode) { return Interstitial::Basic; }
        static const char* GetRewardedVideoId(InterstitialMode mode);
    };

    static void Initialize();

    /// Windows offer their advert button only then.
    static bool IsRewardedAdReady();

    /// The callback hears of the result before the call returns. `location` is the asking window.
    static void ShowRewarded(const std::string& placement, const AdShowResultDelegate& callback,
                             const std::string& location);
    static void ShowRewarded(const AdShowResultDelegate& callback, const std::string& location) {
        ShowRewarded(PlacementID::Reward, callback, location);
    }
    static void ShowRewarded(IAdsResultListener& listener, const std::string& location) {
        ShowRewarded([&](ShowResult result) { listener.HandleResult(result); }, location);
    }
    static void ShowRewarded_Revive(const AdShowResultDelegate& callback, const std::string& location) {
        ShowRewarded(PlacementID::RewardRevive, callback, location);
    }
    static void ShowRewarded_SP(const AdShowResultDelegate& callback, const std::string& location) {
        ShowRewarded(PlacementID::RewardSP, callback, location);
    }
    static void ShowRewarded_Chest(const AdShowResultDelegate& callback, const std::string& location) {
        ShowRewarded(PlacementID::RewardChest, callback, location);
    }
    static void ShowRewarded_DoubleDayReward(const AdShowResultDelegate& callback, const std::string& location) {
        ShowRewarded(PlacementID::RewardDoubleDayReward, callback, location);
    }
    static void ShowRewarded_QuestReset(const AdShowResultDelegate& callback, const std::string& location) {
        ShowRewarded(PlacementID::RewardQuestReset, callback, location);
    }
    static void ShowRewarded_WheelOfFortune(const AdShowResultDelegate& callback, const std::string& location) {
        ShowRewarded(PlacementID::RewardWheel, callback, location);
    }
    static void ShowInterstitial(const AdShowResultDelegate& callback, const std::string& location);
    /// An advert of any kind, without a word to those who count them.
    static void ShowPlacement(const std::string& placement, const AdShowResultDelegate& callback,
                              const std::string& location);
    static const char* GetMainRewardedVideoId() { return PlacementID::Reward; }
    static const char* GetMainInterstitialId();

    /// Adds to the log "ads", once there is one.
    static void LogMessage(const std::string& message);
};

}  // namespace Vrumble
