#pragma once

#include <memory>

#include "core/values/FlagArray_BigInt.h"
#include "economy/garage/Garage.h"
#include "economy/wallet/Fuel.h"
#include "economy/wallet/Money.h"
#include "economy/wallet/SponsorContent.h"

namespace Vrumble {

/// Everything that the player owns, kept in "Wealth.json".
///
/// The garage saves each of its changes, the flags below save themselves, and prices save what they sold. Money, fuel
/// and watched adverts reach the file with the next of these, at the latest when the player leaves the app.
class Wealth {
    DECLARE_RECORD(Wealth)

public:
    static constexpr const char* kFileName = "Wealth.json";

    /// The one player's, read on first use.
    static Wealth& Total();
    /// Whether anybody has asked for `Total` yet.
    static bool IsLoaded();
    /// What the file holds, or a new player's.
    static std::unique_ptr<Wealth> Load();
    static void Save(const Wealth& wealth);
    static void SaveTotal() { Save(Total()); }

    Money& GetMoney() { return money; }
    Fuel& GetFuel() { return fuel; }
    SponsorContent& GetSponsorContent() { return sponsorContent; }
    Garage& GetGarage() { return garage; }

    // Rewards that were claimed. Those of the player's levels are counted on one of two timelines; each call below
    // without a timeline's name means the one that this player has. Level 0 has no reward to claim.

    bool IsTimelineRewardGained(int rewardIndex) const { return Selected().HasBitAt(rewardIndex); }
    bool IsMissionRewardGained(int rewardIndex) const { return missionRewardsInfo.HasBitAt(rewardIndex); }
    bool IsOldTimelineRewardGained(int rewardIndex) const { return timelineRewardsInfo.HasBitAt(rewardIndex); }

    void OnGainedTimelineReward(int rewardIndex);
    void OnGainedMissionReward(int rewardIndex);
    void OnGainedOldTimelineReward(int rewardIndex);

    bool IsTimelineRewardGainedAtLevel(int level) const { return level == 0 || IsTimelineRewardGained(level - 1); }
    bool IsMissionRewardGainedAtLevel(int level) const { return level == 0 || IsMissionRewardGained(level - 1); }
    bool IsOldTimelineRewardGainedAtLevel(int level) const { return IsTimelineRewardGainedAtLevel(level); }

    /// Whether one of the rewards before this one waits to be claimed.
    bool HasUnclaimedRewardSince(int rewardIndex) const { return Selected().HasEmptyBitsUntil(rewardIndex); }
    bool HasUnclaimedRewardSinceMission(int rewardIndex) const {
        return missionRewardsInfo.HasEmptyBitsUntil(rewardIndex);
    }
    bool HasUnclaimedOldRewardSince(int rewardIndex) const {
        return timelineRewardsInfo.HasEmptyBitsUntil(rewardIndex);
    }

    FlagArray_BigInt timelineRewardsInfo;  ///< of the old timeline of levels
    FlagArray_BigInt missionRewardsInfo;   ///< of the levels of missions

private:
    const FlagArray_BigInt& Selected() const;

    Money money;
    Fuel fuel;
    SponsorContent sponsorContent;
    Garage garage;
};

}  // namespace Vrumble
