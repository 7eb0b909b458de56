#pragma once

#include <functional>
#include <memory>
#include <string>
#include <type_traits>
#include <vector>

#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

class IVehicleInfo;

/// The way of every reward to the player. It unpacks what it gets, replaces what this player can't use, adds up what
/// is of one kind, finds cars for blueprints that name none, and hands the result over:
///
///     const ShowableRewardList gained = Reward::ProcessAndGain(mission.GetReward());
class Reward {
public:
    /// What the player will get: first what is owned once, in its old order, then the amounts. Hands over nothing.
    static ShowableRewardList GetFullProcessed(const std::shared_ptr<IReward>& reward) {
        return GetFullProcessed(RewardList{reward});
    }
    static ShowableRewardList GetFullProcessed(const RewardList& rewards);

    static ShowableRewardList ProcessAndGain(const std::shared_ptr<IReward>& reward) {
        return ProcessAndGain(RewardList{reward});
    }
    static ShowableRewardList ProcessAndGain(const RewardList& rewards);

    /// Processes, gains and shows a reward. `source` says in the analytics where it came from.
    static ShowableRewardList ProcessedGainAndShow(const std::shared_ptr<IReward>& reward, const std::string& source) {
        return ProcessedGainAndShow(RewardList{reward}, source);
    }
    static ShowableRewardList ProcessedGainAndShow(const RewardList& rewards, const std::string& source);

    /// Hands over each of them as it is, and saves them in one write. The first that fails ends it.
    static void Gain(const RewardList& rewards);
    template <class Rewards>
    static void Gain(const Rewards& rewards) {
        Gain(RewardList(rewards.begin(), rewards.end()));
    }

    // ---- The steps of the processing

    /// Unpacks the reward. What nobody can show is reported and dropped.
    static void Locate(const std::shared_ptr<IReward>& reward, CountableRewardList& countables,
                       ShowableRewardList& others);
    static void Split(const RewardList& rewards, CountableRewardList& countables, ShowableRewardList& others);
    /// Sorts unpacked rewards by kind; rewards of no known kind are left out.
    static void Split(const BaseRewardList& rewards, CountableRewardList& countables, ShowableRewardList& others);
    template <class T>
    static constexpr bool IsBaseReward() {
        return std::is_base_of_v<IBaseReward, T>;
    }

    /// Puts a substitute in the place of each reward that the player can't use.
    static ShowableRewardList ReplaceUnavailables(ShowableRewardList rewards);
    static bool ShouldReplace(const std::shared_ptr<IBaseReward>& reward, std::shared_ptr<IBaseReward>& replace);

    /// New rewards with the sums for each kind and car, in the order in which these came first.
    static CountableRewardList Combine(const CountableRewardList& rewards);
    /// Merges amounts, with blueprints for no car in particular spread over the given cars, or given to the one that
    /// needs them most when there are none.
    static CountableRewardList CombineAndDistribute(const CountableRewardList& rewards,
                                                    const std::vector<const IVehicleInfo*>& cars);
    static void Increase(ICountableReward& source, std::int64_t value) { source.SetAmount(source.Amount() + value); }

    // ---- Questions about a reward

    static bool IsCarReward(const IReward& reward);
    template <class Rewards, class Predicate>
    static bool ContainsReward(const Rewards& rewards, Predicate&& predicate) {
        for (const auto& reward : rewards)
            if (predicate(*reward)) return true;
        return false;
    }
    template <class Rewards>
    static bool ContainsCar(const Rewards& rewards) {
        return ContainsReward(rewards, IsCarReward);
    }

    /// Whether the player can use it at all: shops hide the rest. Packs always count as available.
    static bool IsAvailable(const IReward* reward);

    /// Takes out what `conversion` makes something of: `matches` has its results, `others` the rewards that aren't
    /// among them, each of them once.
    template <class Special>
    static void SplitOut(
        const ShowableRewardList& rewards,
        const std::function<std::shared_ptr<Special>(const std::shared_ptr<IShowableReward>&)>& conversion,
        std::vector<std::shared_ptr<Special>>& matches, ShowableRewardList& others);

    /// How analytics name this very reward: by its text key where it has one.
    static std::string GetInfoToEvent(const IShowableReward* reward);

    /// Writes a line to the log "rewards".
    static void LogMessage(const std::string& message);
};

template <class Special>
void Reward::SplitOut(
    const ShowableRewardList& rewards,
    const std::function<std::shared_ptr<Special>(const std::shared_ptr<IShowableReward>&)>& conversion,
    std::vector<std::shared_ptr<Special>>& matches, ShowableRewardList& others) {
    const auto contains = [](const auto& list, const IReward* reward) {
        for (const auto& item : list)
            if (dynamic_cast<const void*>(item.get()) == dynamic_cast<const void*>(reward)) return true;
        return false;
    };
    matches.clear();
    others.clear();
    for (const auto& reward : rewards)
        if (auto match = conversion(reward)) matches.push_back(std::move(match));
    for (const auto& reward : rewards)
        if (!contains(matches, reward.get()) && !contains(others, reward.get())) others.push_back(reward);
}

}  // namespace Vrumble
