#pragma once

#include "economy/assets/BaseComplexScriptableReward.h"
#include "economy/rewards/SerializableWealthReward.h"
#include "economy/rewards/UniqueReward.h"

namespace Vrumble {

/// A car or a skin, which is what players see of it, and amounts that come along.
class PresentableComplexReward : public BaseComplexScriptableReward {
    DECLARE_TYPE(PresentableComplexReward)

public:
    /// Null when there is none; then the amounts are all.
    virtual std::shared_ptr<IUniqueReward> MainReward() const;

    BaseRewardList& Content() override;
    std::string Info() const override;
    Sprite* GetIcon() const override;
    Sprite* GetMiniature() override;

protected:
    /// Only a UniqueReward can be stored; for anything else there is no main reward.
    virtual void SetMainReward(std::shared_ptr<IUniqueReward> value);

    std::vector<SerializableWealthReward_CustomIcon> wealths;

private:
    UniqueReward mainReward;
    std::shared_ptr<IUniqueReward> mainOfContent;
    BaseRewardList content;  ///< what replaces gold stays in it
};

/// Amounts, the first of which is what players see.
class PresentableComplexWealthReward final : public BaseComplexScriptableReward {
    DECLARE_TYPE(PresentableComplexWealthReward)

public:
    static std::shared_ptr<PresentableComplexWealthReward> Create(
        std::vector<SerializableWealthReward_CustomIcon> wealths);

    /// Null when there is none.
    SerializableWealthReward_CustomIcon* MainReward() { return wealths.empty() ? nullptr : &wealths.front(); }
    const SerializableWealthReward_CustomIcon* MainReward() const {
        return wealths.empty() ? nullptr : &wealths.front();
    }
    /// The rewards besides the main one.
    CountableRewardList OtherRewards();

    BaseRewardList& Content() override;
    /// "x25"; nothing for a single one.
    std::string PresentableInfo() const;
    std::string Info() const override { return PresentableInfo(); }
    Sprite* GetIcon() const override;
    Sprite* GetMiniature() override;

private:
    Handle<Sprite> bigIcon;  ///< instead of the first amount's
    std::vector<SerializableWealthReward_CustomIcon> wealths;
    BaseRewardList content;  ///< what replaces gold stays in it
};

}  // namespace Vrumble
