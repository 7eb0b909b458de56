/*
 * Gain walks the same list that Content hands out for changing, in order and without a null check,
 * so no entry may be null.
 */
#pragma once

#include <utility>

#include "economy/rewards/IRewardPack.h"

namespace Vrumble {

/// Some base rewards together.
class SimpleComplexReward final : public IReward, public IComplexReward {
public:
    explicit SimpleComplexReward(BaseRewardList content) : content(std::move(content)) {}

    BaseRewardList& Content() override { return content; }
    void Gain() override {
        for (const auto& reward : content) reward->Gain();
    }

private:
    BaseRewardList content;
};

}  // namespace Vrumble
