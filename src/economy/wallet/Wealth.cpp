/*
 * Loads the player's wealth on first use, keeps that one object until the program ends, and saves
 * it as a whole. Gained rewards are marked in one of two flag sets. The timeline test decides
 * which, both here and in `Selected`, so marks are read from where they were written.
 */
#include "economy/wallet/Wealth.h"

#include "app/abtests/AbWrappers.h"
#include "core/storage/SaveLoader.h"

namespace Vrumble {

DEFINE_TYPE(Wealth,
            FIELD_AS("TimelineRewardsInfo", timelineRewardsInfo) FIELD_AS("MissionRewardsInfo", missionRewardsInfo)
                FIELD_AS("Money", money) FIELD_AS("Fuel", fuel) FIELD_AS("SponsorContent", sponsorContent)
                    FIELD_AS("Garage", garage))

namespace {

// Set at compile time, so static objects of other files can ask for the wealth while they are
// being built.
constinit Wealth* totalWealth = nullptr;

}  // namespace

bool Wealth::IsLoaded() {
    return totalWealth != nullptr;
}

Wealth& Wealth::Total() {
    // The pointer is set only after `Load` returns, so nothing that runs during loading may call
    // `Total`: it would start another load.
    if (!totalWealth) totalWealth = Load().release();  // for good: others use it up to the very end
    return *totalWealth;
}

std::unique_ptr<Wealth> Wealth::Load() {
    auto wealth = std::make_unique<Wealth>();
    const bool isRead =
        SaveLoader::TryParseText(kFileName, [&](const std::string& text) { GeneralJson::ReadInto(text, *wealth); });
    // A damaged file may have filled half of it.
    if (!isRead) wealth = std::make_unique<Wealth>();
    // Applies to a wealth read from the file as well as to a new one.
    wealth->garage.ResetSelectedCar();
    return wealth;
}

void Wealth::Save(const Wealth& wealth) {
    SaveLoader::SaveJson(wealth, kFileName);
}

const FlagArray_BigInt& Wealth::Selected() const {
    return AbWrappers::timeline::UseOldTimeline ? timelineRewardsInfo : missionRewardsInfo;
}

void Wealth::OnGainedTimelineReward(int rewardIndex) {
    if (AbWrappers::timeline::UseOldTimeline)
        OnGainedOldTimelineReward(rewardIndex);
    else
        OnGainedMissionReward(rewardIndex);
}

void Wealth::OnGainedMissionReward(int rewardIndex) {
    missionRewardsInfo.SetBitAt(rewardIndex);
    // Saved at once, so that the mark isn't lost when the game is killed soon after.
    SaveTotal();
}

void Wealth::OnGainedOldTimelineReward(int rewardIndex) {
    timelineRewardsInfo.SetBitAt(rewardIndex);
    SaveTotal();
}

}  // namespace Vrumble
