#pragma once

#include "economy/assets/BaseScriptableReward.h"
#include "economy/assets/OptionedShowable.h"
#include "economy/assets/OverrideType.h"
#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

/// An asset with one base reward, which a designer may give another look.
class BaseSingleScriptableReward : public BaseScriptableReward, public virtual IBaseReward {
    DECLARE_TYPE(BaseSingleScriptableReward)

public:
    virtual IBaseReward& Content() = 0;
    const IBaseReward& Content() const { return const_cast<BaseSingleScriptableReward*>(this)->Content(); }

    RewardType* Type() const override { return Content().Type(); }
    std::string Info() const override;
    Sprite* GetIcon() const override;
    void Gain() override { Content().Gain(); }

    /// Gives the reward that icon and text.
    virtual void Configure(Sprite*, const ILocalizable&) {}

protected:
    BaseSingleScriptableReward() = default;

    virtual OverrideType OverrideInfo() const { return OverrideType::None; }
    /// The showable that `OverrideInfo` names. Null when that is nothing.
    virtual const IShowable* Overrider() const { return nullptr; }
};

}  // namespace Vrumble
