#pragma once

#include "economy/assets/BaseScriptableReward.h"
#include "economy/assets/OptionedShowable.h"

namespace Vrumble {

/// A reward that gives nothing and only has a picture and texts.
class EmptyReward final : public BaseScriptableReward {
    DECLARE_TYPE(EmptyReward)

public:
    static constexpr const char* TypeName = "Empty";

    const std::string& RewardInfo() const { return rewardInfo; }
    std::string Info() const override { return showable.Info(); }
    Sprite* GetIcon() const override { return showable.GetIcon(); }
    void Gain() override {}

private:
    std::string rewardInfo;
    OptionedShowable showable;
};

}  // namespace Vrumble
