#pragma once

#include <memory>

#include "economy/rewards/BaseCountableReward.h"

namespace Vrumble {

/// An amount that somebody gives.
class WealthReward : public BaseCountableReward {
public:
    using BaseCountableReward::BaseCountableReward;

    /// Null without a kind.
    static std::shared_ptr<WealthReward> FromType(WealthType* type, std::int64_t amount) {
        return type ? std::make_shared<WealthReward>(type, amount) : nullptr;
    }

    /// "(Gold 5)"
    std::string ToString() const {
        const WealthType* kind = Type();
        return "(" + (kind ? kind->Name() : "") + " " + std::to_string(Amount()) + ")";
    }
};

}  // namespace Vrumble
