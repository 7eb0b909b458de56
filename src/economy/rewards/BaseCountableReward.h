#pragma once

#include <cstdint>
#include <string>

#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

/// An amount of something that is counted. Without a kind there is nothing to gain.
class BaseCountableReward : public ICountableReward {
public:
    BaseCountableReward() = default;
    BaseCountableReward(WealthType* type, std::int64_t amount) : type(type), amount(amount) {}

    WealthType* Type() const override { return type; }
    std::int64_t Amount() const override { return amount; }
    void SetAmount(std::int64_t value) override { amount = value; }

    /// The amount alone: screens put the icon beside it.
    std::string Info() const override { return std::to_string(Amount()); }
    Sprite* GetIcon() const override;
    void Gain() override;

private:
    WealthType* type = nullptr;
    std::int64_t amount = 0;
};

}  // namespace Vrumble
