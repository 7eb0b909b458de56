#pragma once

#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

/// A unique kind as a reward. Hands it over without asking whether the player has it already.
class SimpleUniqueReward final : public IUniqueReward {
public:
    explicit SimpleUniqueReward(UniqueRewardType* type = nullptr) : type(type) {}

    UniqueRewardType* Type() const override { return type; }
    /// The kind's own name, which can't be changed.
    std::string RewardName() const override { return type ? type->Name() : ""; }
    void SetRewardName(std::string) override {}
    std::string Info() const override { return type ? type->GetInfo() : ""; }
    Sprite* GetIcon() const override { return type ? type->GetIcon() : nullptr; }
    void Gain() override {
        if (type) type->Gain();
    }

private:
    UniqueRewardType* type;
};

}  // namespace Vrumble
