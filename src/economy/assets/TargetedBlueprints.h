/*
 * Offers one car's blueprints as a reward asset. Type, amount and content all forward to a single
 * held value, while GetReward copies it, so that whoever receives the reward doesn't work on the
 * asset itself.
 */
#pragma once

#include "economy/assets/BaseSingleScriptableReward.h"
#include "economy/garage/CarBindedBlueprints.h"
#include "economy/rewards/IRewardPack.h"

namespace Vrumble {

/// Blueprints for one car.
class TargetedBlueprints final : public BaseSingleScriptableReward, public ICountableReward, public IRewardContainer {
    DECLARE_TYPE(TargetedBlueprints)

public:
    using BaseSingleScriptableReward::Content;
    IBaseReward& Content() override { return content; }
    /// Returns a copy of the blueprints.
    std::shared_ptr<IReward> GetReward() override { return std::make_shared<CarBindedBlueprints>(content); }
    WealthType* Type() const override { return content.Type(); }
    std::int64_t Amount() const override { return content.Amount(); }
    // Writes into the asset, so later copies from GetReward carry the new amount.
    void SetAmount(std::int64_t value) override { content.SetAmount(value); }

private:
    CarBindedBlueprints content;
};

}  // namespace Vrumble
