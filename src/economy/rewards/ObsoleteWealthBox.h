#pragma once

#include "economy/rewards/IRewardPack.h"

namespace Vrumble {

/// One of the wallet's boxes as a reward. What is in it is drawn anew at each opening.
class ObsoleteWealthBox final : public IRewardBox, public IShowableReward {
public:
    explicit ObsoleteWealthBox(WealthType::Box& type) : type(&type) {}

    WealthType::Box& Type() const { return *type; }
    std::string Info() const override { return type->FullName(); }
    Sprite* GetIcon() const override { return type->GetIcon(); }
    /// Puts it unopened into the wallet.
    void Gain() override;
    std::shared_ptr<IReward> OpenReward() override;

private:
    WealthType::Box* type;
};

}  // namespace Vrumble
