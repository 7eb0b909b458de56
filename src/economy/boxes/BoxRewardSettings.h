#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "economy/rewards/SerializableWealthReward.h"

namespace Vrumble {

class ComplexScriptableReward;

/// What is in the boxes that wait in the wallet. Each has a budget, which goes for things drawn one after another.
class BoxRewardSettings final : public ScriptableSettings<BoxRewardSettings> {
    DECLARE_TYPE(BoxRewardSettings)

public:
    struct RewardOptions {
        REFLECT_RECORD(RewardOptions, FIELDS(multiplier, uniqueDropChance))

        std::int32_t multiplier = 1;  ///< of the budget, and of how much of each thing there can be
        float uniqueDropChance = 0;   ///< chance of a car on top, 0 to 1
    };

    struct WeightedRewardType {
        REFLECT_RECORD(WeightedRewardType, FIELDS(reward, weight))

        WealthType* Type() const { return reward.Type(); }
        std::int64_t MaxAmount() const { return reward.Amount(); }
        std::shared_ptr<ICountableReward> Create(std::int64_t value) const;
        /// How many of them: what the budget allows and is missing to the most.
        std::int64_t Roll(std::int32_t budget, std::int64_t current, std::int32_t multiplier) const;

        SerializableWealthReward_CustomIcon reward;  ///< the most in a box with multiplier 1
        std::int32_t weight = 1;                     ///< what one of them costs
    };

    BaseRewardList CalculateBoxReward(const WealthType::Box& boxType) const;
    /// The goods alone. Blueprints are for so many cars at most. Raises InvalidOperationError when designers have given
    /// no goods, or some that cost nothing.
    BaseRewardList CalculateBoxReward(std::int32_t targetWeight, std::int32_t multiplier, int carCount) const;

    const RewardOptions& GetRewardOptions(const WealthType::Box& boxType) const;
    /// A car that the player doesn't have; mostly null.
    static std::shared_ptr<IUniqueReward> RollUniqueReward(float chance);
    std::int32_t MinWeightUnit() const;
    /// -1 when there are none.
    int IndexOfBlueprints() const;

    const std::vector<WeightedRewardType>& Weighted() const { return weighted; }

private:
    std::int32_t baseBoxContent = 75;  ///< the budget
    RewardOptions smallBoxOptions;
    RewardOptions mediumBoxOptions{2, 0.05f};
    RewardOptions greatBoxOptions{3, 0.05f};
    // What watched adverts pay is always the same.
    Handle<ComplexScriptableReward> smallAdsBox;
    Handle<ComplexScriptableReward> bigAdsBox;
    float dropAllChance = 0.5f;  ///< that a box can have everything; otherwise one thing, whichever, isn't in it
    std::vector<WeightedRewardType> weighted;
};

namespace BoxExtensions {
/// Draws what is in a box of that kind.
inline BaseRewardList CreateContent(const WealthType::Box& boxType) {
    return BoxRewardSettings::Current().CalculateBoxReward(boxType);
}
}  // namespace BoxExtensions

}  // namespace Vrumble
