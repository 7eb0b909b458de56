/*
 * Turns raw rewards into what the player really receives, and hands that over. Locate and Sort
 * unpack containers and packs into two lists, countable amounts and everything else, which the
 * later steps fill, replace and merge. Replacement rules come from RewardSettings, and loose
 * blueprints are spread by the garage's distributor. Processing has to come before Gain, which
 * takes its list as it stands.
 */
#include "economy/pipeline/Reward.h"

#include "core/collections/CollectionsExtensions.h"
#include "core/localization/ILocalizable.h"
#include "core/logs/Log.h"
#include "core/storage/SaveBatch.h"
#include "economy/display/RewardProcessingHelper.h"
#include "economy/garage/CarDistributor.h"
#include "economy/pipeline/RewardSettings.h"
#include "economy/rewards/BaseTargetedCountableReward.h"
#include "economy/rewards/IRewardPack.h"
#include "economy/rewards/TargetedRewardToken.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

namespace {

/// What an asset holds is only lent, and an asset that code has made ends with its last owner. So its parts own it.
template <class Part>
std::shared_ptr<Part> KeepingAlive(const std::shared_ptr<IReward>& whole, const std::shared_ptr<Part>& part) {
    // A pointer without an owner has a use count of 0; the new one points to the part but shares
    // ownership of the whole. A null part still tests as null afterwards.
    return part.use_count() == 0 ? std::shared_ptr<Part>(whole, part.get()) : part;
}

void Sort(std::shared_ptr<IBaseReward> reward, CountableRewardList& countables, ShowableRewardList& others) {
    if (!reward || !reward->Type()) return Reward::LogMessage("left out a reward of no known kind");
    if (auto countable = std::dynamic_pointer_cast<ICountableReward>(reward))
        countables.push_back(std::move(countable));
    else
        others.push_back(std::move(reward));
}

bool IsUntargetedBlueprints(const IBaseReward& reward) {
    const auto token = TargetedRewardToken::FromBaseReward(reward);
    // Kinds are compared by address, so this relies on there being one Blueprints object.
    return token.Type() == &WealthType::Stuff::Blueprints && !token.HasTarget();
}

}  // namespace

ShowableRewardList Reward::GetFullProcessed(const RewardList& rewards) {
    CountableRewardList countables;
    ShowableRewardList others;
    Split(rewards, countables, others);
    // The amounts aren't replaced yet: whether a car has room for its blueprints depends on their
    // sum, which is known only after merging.
    others = ReplaceUnavailables(std::move(others));

    // Collected after the replacement, so a car that has just turned into blueprints or money
    // doesn't attract loose blueprints.
    std::vector<const IVehicleInfo*> cars;
    for (const auto& reward : others)
        if (const auto* base = dynamic_cast<const IBaseReward*>(reward.get()))
            if (const auto* car = dynamic_cast<const RewardType::Car*>(base->Type())) cars.push_back(car);

    const CountableRewardList distributed = CombineAndDistribute(countables, cars);
    const ShowableRewardList counted = ReplaceUnavailables({distributed.begin(), distributed.end()});

    // Cars and skins may have become blueprints by now, and blueprints money: add up once more.
    RewardList again(others.begin(), others.end());
    // If an owned car became 20 blueprints for itself and 30 more for it were among the amounts,
    // both meet here, and the second pass makes them one reward of 50.
    again.insert(again.end(), counted.begin(), counted.end());
    countables.clear();
    others.clear();
    Split(again, countables, others);
    const CountableRewardList combined = CombineAndDistribute(countables, cars);
    others.insert(others.end(), combined.begin(), combined.end());
    return others;
}

void Reward::Gain(const RewardList& rewards) {
    // Opened before the first gain, so that the batch spans the single gains and the total. The
    // entries must not be null.
    const SaveBatch batch;
    for (const auto& reward : rewards) reward->Gain();
    Wealth::SaveTotal();
}

ShowableRewardList Reward::ProcessAndGain(const RewardList& rewards) {
    ShowableRewardList processed = GetFullProcessed(rewards);
    Gain(processed);
    return processed;
}

ShowableRewardList Reward::ProcessedGainAndShow(const RewardList& rewards, const std::string& source) {
    ShowableRewardList processed = ProcessAndGain(rewards);
    RewardProcessingHelper::ShowRewards_AlreadyProcessed(processed, source, RewardGainPolicy::Manually);
    return processed;
}

void Reward::Locate(const std::shared_ptr<IReward>& reward, CountableRewardList& countables,
                    ShowableRewardList& others) {
    // The first matching interface decides, so the order counts for a reward that has several. An
    // empty container adds nothing and isn't reported.
    if (auto container = std::dynamic_pointer_cast<IRewardContainer>(reward)) {
        if (const auto contained = container->GetReward()) Locate(KeepingAlive(reward, contained), countables, others);
    } else if (auto base = std::dynamic_pointer_cast<IBaseReward>(reward)) {
        Sort(std::move(base), countables, others);
    } else if (auto complex = std::dynamic_pointer_cast<IComplexReward>(reward)) {
        // The contents of a complex reward are already base rewards and go straight to Sort, while
        // those of a pack may be nested and are located in turn.
        for (const auto& content : complex->Content()) Sort(KeepingAlive(reward, content), countables, others);
    } else if (auto pack = std::dynamic_pointer_cast<IRewardPack>(reward)) {
        for (const auto& content : pack->Rewards()) Locate(KeepingAlive(reward, content), countables, others);
    } else if (auto showable = std::dynamic_pointer_cast<IShowableReward>(reward)) {
        others.push_back(std::move(showable));
    } else {
        // A null reward fails each cast above and ends here as well.
        Console::Error("can't locate reward " + std::string(reward ? "that nobody can show" : "that is missing"));
    }
}

void Reward::Split(const RewardList& rewards, CountableRewardList& countables, ShowableRewardList& others) {
    for (const auto& reward : rewards) Locate(reward, countables, others);
}

void Reward::Split(const BaseRewardList& rewards, CountableRewardList& countables, ShowableRewardList& others) {
    for (const auto& reward : rewards) Sort(reward, countables, others);
}

ShowableRewardList Reward::ReplaceUnavailables(ShowableRewardList rewards) {
    // Rewards keep their places. One that isn't a base reward is cast to null, which ShouldReplace
    // turns down.
    for (auto& reward : rewards)
        if (std::shared_ptr<IBaseReward> replace;
            ShouldReplace(std::dynamic_pointer_cast<IBaseReward>(reward), replace))
            reward = std::move(replace);
    return rewards;
}

bool Reward::ShouldReplace(const std::shared_ptr<IBaseReward>& reward, std::shared_ptr<IBaseReward>& replace) {
    return RewardSettings::Current().ShouldReplace(reward, replace);
}

CountableRewardList Reward::Combine(const CountableRewardList& rewards) {
    OrderedMap<TargetedRewardToken, std::shared_ptr<ICountableReward>> sums;
    for (const auto& reward : rewards) {
        const auto token = TargetedRewardToken::FromBaseReward(*reward);
        // A new kind starts as a null entry, which marks its first reward. The sum is a new
        // object, so adding to it leaves the given rewards, which may belong to assets, unchanged.
        // For instance 5 bucks, 3 fuel and 7 bucks give 12 bucks and 3 fuel.
        std::shared_ptr<ICountableReward>& sum = sums[token];
        if (sum)
            Increase(*sum, reward->Amount());
        else if (token.HasTarget())
            sum = std::make_shared<BaseTargetedCountableReward>(reward->Type(), reward->Amount(), token.Target());
        else
            sum = std::make_shared<BaseCountableReward>(reward->Type(), reward->Amount());
    }
    return Convert(sums, [](const auto& entry) { return entry.second; });
}

CountableRewardList Reward::CombineAndDistribute(const CountableRewardList& rewards,
                                                 const std::vector<const IVehicleInfo*>& cars) {
    CountableRewardList list;
    CountableRewardList spread;
    for (const auto& reward : Combine(rewards)) {
        std::vector<CarBindedBlueprints> shares;
        if (IsUntargetedBlueprints(*reward))
            shares = Garage::GetDefaultCarDistributor().DistributeBlueprints(reward->Amount(), cars);
        // A single share takes the place of the whole, several follow at the end.
        CountableRewardList& target = shares.size() > 1 ? spread : list;
        for (const CarBindedBlueprints& share : shares) target.push_back(std::make_shared<CarBindedBlueprints>(share));
        if (shares.empty()) list.push_back(reward);
    }
    // The shares must be in the list before the last Combine, which joins them with blueprints
    // that already named a car: 5 for one car, with shares of 6 for it and 4 for another, end as
    // 11 and 4.
    list.insert(list.end(), spread.begin(), spread.end());
    return Combine(list);
}

bool Reward::IsCarReward(const IReward& reward) {
    const auto* base = dynamic_cast<const IBaseReward*>(&reward);
    return base && dynamic_cast<const RewardType::Car*>(base->Type());
}

bool Reward::IsAvailable(const IReward* reward) {
    // Casting null gives null, so a missing reward reaches the second branch and counts as
    // unavailable.
    const auto* base = dynamic_cast<const IBaseReward*>(reward);
    return base ? RewardType::IsAvailable(base->Type()) : reward != nullptr;
}

std::string Reward::GetInfoToEvent(const IShowableReward* reward) {
    // Null is allowed here and gets a fixed text, so callers need no check of their own.
    if (!reward) return "(null)";
    const auto* localizable = dynamic_cast<const ILocalizable*>(reward);
    return localizable ? localizable->TextKey() : reward->Info();
}

void Reward::LogMessage(const std::string& message) {
    // Being static, the log is shared by all calls.
    static FirstUse<Log> log("rewards", Log::Options::Create_8KB());
    log->AddText(message);
}

}  // namespace Vrumble
