/*
 * Hands out what a level brings and turns the same content into reward assets. Gain grants the
 * amounts and then the unique rewards, and rebuilds ShowableRewardInfo as it goes.
 * CreateScriptableReward grants nothing; it picks the simplest asset type that can hold the
 * content.
 */
#include "scoring/timeline/TimelineReward.h"

#include "economy/assets/ComplexScriptableReward.h"
#include "economy/assets/UniqueScriptableReward.h"
#include "economy/assets/WealthScriptableReward.h"
#include "economy/garage/Garage.h"

namespace Vrumble {

DEFINE_TYPE(TimelineReward, FIELDS(name, vrumblePoints, icon, iconOptions, description, wealthRewards, uniqueRewards))

DEFINE_TYPE(TimelineRewardContainer, BASES(Asset) FIELDS(item))

std::vector<TimelineReward> TimelineReward::Defaults() {
    return {{"Level 1 reward", 100},
            {"Level 2 reward", 160},
            {"Level 3 reward", 280},
            {"Level 4 reward", 400},
            {"Level 5 reward", 650}};
}

RewardList TimelineReward::Rewards() {
    RewardList rewards;
    for (SerializableWealthReward& reward : wealthRewards) rewards.push_back(Lend<IReward>(reward));
    for (UniqueReward_CustomInfo& reward : uniqueRewards) rewards.push_back(Lend<IReward>(reward));
    return rewards;
}

void TimelineReward::Gain() {
    ShowableRewardInfo.clear();
    // Collected apart, so that they come after the other amounts wherever they stand in
    // wealthRewards.
    std::vector<std::shared_ptr<IShowable>> blueprints;
    for (SerializableWealthReward& reward : wealthRewards) {
        // Types are compared by address, so this matches only the one Blueprints object.
        if (reward.Type() == &WealthType::Stuff::Blueprints) {
            for (Showable& car :
                 Garage::DistributeBlueprintsToCars_AsShowables(WealthType::Stuff::DefaultCarCount, reward.Amount()))
                blueprints.push_back(std::make_shared<Showable>(std::move(car)));
        } else {
            reward.Gain();
            // A copy, so later changes to wealthRewards don't alter what is shown.
            ShowableRewardInfo.push_back(std::make_shared<SerializableWealthReward>(reward));
        }
    }
    ShowableRewardInfo.insert(ShowableRewardInfo.end(), blueprints.begin(), blueprints.end());
    // Unique rewards are granted but add nothing to ShowableRewardInfo.
    for (UniqueReward_CustomInfo& reward : uniqueRewards) reward.Gain();
}

std::shared_ptr<BaseScriptableReward> TimelineReward::CreateScriptableReward() const {
    const auto configured = [this](const auto& asset) {
        asset->Configure(icon, description);
        return asset;
    };
    // Exactly one reward in total gets an asset of its own kind. One amount plus one unique
    // reward, or no reward at all, goes to the complex asset below.
    if (wealthRewards.size() == 1 && uniqueRewards.empty())
        return configured(WealthScriptableReward::Create(wealthRewards[0]));
    // Only the UniqueReward part is passed on; the look comes from this object's icon and
    // description through Configure.
    if (uniqueRewards.size() == 1 && wealthRewards.empty())
        return configured(UniqueScriptableReward::Create(static_cast<const UniqueReward&>(uniqueRewards[0])));
    return configured(SimpleComplexScriptableReward::Create(
        std::vector<UniqueReward>(uniqueRewards.begin(), uniqueRewards.end()), wealthRewards));
}

std::shared_ptr<TimelineRewardContainer> TimelineRewardContainer::Create(const TimelineReward& content) {
    std::shared_ptr<TimelineRewardContainer> container(
        Assets::Create<TimelineRewardContainer>("TimelineRewardContainer"));
    // The container holds its own copy, independent of content from here on.
    container->item = content;
    return container;
}

}  // namespace Vrumble
