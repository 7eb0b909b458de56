#pragma once

#include <memory>
#include <vector>

#include "ui/framework/showables/IShowable.h"

namespace Vrumble {

/// Anything that can be handed to the player. `Gain` hands it over as it is; `Reward::ProcessAndGain` first replaces
/// what the player can't use.
///
/// Rewards are shared by everybody who deals with them. Those that belong to an asset are lent: see `Lend`.
class IReward {
public:
    virtual ~IReward() = default;
    virtual void Gain() = 0;
};

class IShowableReward : public virtual IReward, public virtual IShowable {};

using RewardList = std::vector<std::shared_ptr<IReward>>;
using ShowableRewardList = std::vector<std::shared_ptr<IShowableReward>>;

/// A pointer to something that stays where it is: an asset, a part of one, a kind. It owns nothing.
template <class T>
std::shared_ptr<T> Lend(T& lasting) {
    return std::shared_ptr<T>(std::shared_ptr<void>(), &lasting);
}

}  // namespace Vrumble
