#pragma once

#include <string>
#include <utility>

#include "economy/rewards/BaseCountableReward.h"

namespace Vrumble {

/// An amount for one car. Only blueprints can belong to a car; everything else goes to the player as usual.
class BaseTargetedCountableReward final : public BaseCountableReward, public ITargetedReward {
public:
    BaseTargetedCountableReward(WealthType* type, std::int64_t amount, std::string target)
        : BaseCountableReward(type, amount), target(std::move(target)) {}

    WealthType* Type() const override { return BaseCountableReward::Type(); }
    std::string Target() const override { return target; }
    Sprite* GetIcon() const override;
    void Gain() override;

private:
    bool IsForCar() const { return Type() == &WealthType::Stuff::Blueprints; }

    std::string target;
};

}  // namespace Vrumble
