#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/rewards/IReward.h"
#include "economy/rewards/IRewardPack.h"
#include "economy/rewards/IWeightedReward.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"

namespace Engine {
class Sprite;
}  // namespace Engine

namespace Vrumble {

/// What the wheel of fortune pays, and how often.
class FortuneWheelSettings final : public ScriptableSettings<FortuneWheelSettings> {
    DECLARE_TYPE(FortuneWheelSettings)
public:
    /// A sector of the wheel. Without a reward it shows and gives nothing.
    class WeightedScriptableReward final : public IShowableWeightedReward, public IRewardContainer {
        REFLECT_RECORD(WeightedScriptableReward, FIELDS(reward, weight))
    public:
        float Weight() const override { return weight; }
        std::shared_ptr<IReward> GetReward() override { return reward ? Lend<IReward>(*reward) : nullptr; }
        std::string Info() const override { return reward ? reward->Info() : ""; }
        Sprite* GetIcon() const override { return reward ? reward->GetIcon() : nullptr; }
        void Gain() override {
            if (reward) reward->Gain();
        }

    private:
        Handle<BaseScriptableReward> reward;
        float weight = 0;  ///< its chance beside those of the others
    };

    /// The rewards for a wheel of so many sectors: a shorter list repeats. Empty when the designer has listed nothing.
    std::vector<WeightedScriptableReward> GetWeightedRewards(std::size_t sectors) const;

private:
    std::vector<WeightedScriptableReward> rewards;  ///< clockwise
};

}  // namespace Vrumble
