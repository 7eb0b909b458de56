#pragma once

#include <memory>
#include <utility>

#include "economy/rewards/UniqueReward.h"
#include "economy/rewards/WealthReward.h"

namespace Vrumble {

/// A prize of a league: something unique, an amount, or both. It goes to the player as it is and can't be unpacked.
class ComplexReward final : public IReward {
public:
    ComplexReward(std::shared_ptr<UniqueReward> unique, std::shared_ptr<WealthReward> basic)
        : unique(std::move(unique)), basic(std::move(basic)) {}

    const std::shared_ptr<UniqueReward>& Unique() const { return unique; }
    const std::shared_ptr<WealthReward>& Basic() const { return basic; }
    bool HasUnique() const { return unique != nullptr; }

    void Gain() override {
        if (unique) unique->Gain();
        if (basic) basic->Gain();
    }

private:
    std::shared_ptr<UniqueReward> unique;
    std::shared_ptr<WealthReward> basic;
};

}  // namespace Vrumble
