#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <vector>

#include "economy/assets/BaseComplexScriptableReward.h"
#include "economy/garage/CarBindedBlueprints.h"
#include "economy/rewards/BaseCountableReward.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

class BaseSingleScriptableReward;
class SimpleRuntimeComplexWealthReward;

/// What one car needs for all its upgrades, with some gold. It is computed once and then stays the same.
class CarUpgradeReward final : public BaseComplexScriptableReward {
    DECLARE_TYPE(CarUpgradeReward)

public:
    static constexpr const char* FULL_ASSET_NAME = "Car Upgrade Reward";

    struct UpgradeRewardTriade {
        std::int64_t goldAmount = 0;
        std::int64_t bucksAmount = 0;
        std::int64_t blueprintAmount = 0;

        BaseCountableReward GetBucksReward() const { return {&WealthType::Money::Bucks, bucksAmount}; }
        BaseCountableReward GetGoldReward() const { return {&WealthType::Money::Gold, goldAmount}; }
        CarBindedBlueprints GetBlueprintsReward(const std::string& modelName) const {
            return {modelName, blueprintAmount};
        }
        /// Bucks, blueprints and gold, as far as there are any.
        BaseRewardList GetRewards(const std::string& modelName) const;
        std::shared_ptr<SimpleRuntimeComplexWealthReward> ToScriptableReward(const std::string& modelName) const;
    };

    /// The missing blueprints, the bucks for all levels, and gold in tens by the blueprints that are there.
    static UpgradeRewardTriade CreateUpgradeBasis(const std::string& modelName, float goldPerBlueprint);

    BaseRewardList& Content() override;
    std::string Info() const override { return "upgrade pack"; }
    Sprite* GetIcon() const override { return nullptr; }
    Sprite* GetMiniature() override { return GetIcon(); }

private:
    std::string modelName;
    std::int32_t goldPerBlueprint = 1;
    std::vector<Handle<BaseSingleScriptableReward>> _additionalRewards;
    BaseRewardList cachedRewards;
};

}  // namespace Vrumble
