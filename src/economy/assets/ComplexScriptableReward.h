#pragma once

#include "economy/assets/BaseComplexScriptableReward.h"
#include "economy/assets/OptionedShowable.h"
#include "economy/rewards/SerializableWealthReward.h"
#include "economy/rewards/UniqueReward.h"

namespace Vrumble {

class UniqueScriptableReward;
class WealthScriptableReward;

/// Cars and skins, then amounts, with a look that a designer gives the whole.
class ComplexScriptableReward : public BaseComplexScriptableReward, public IOptionedShowable {
    DECLARE_TYPE(ComplexScriptableReward)

public:
    virtual std::vector<std::shared_ptr<IUniqueReward>> Uniques() = 0;
    virtual CountableRewardList Countables() = 0;

    BaseRewardList& Content() override;
    std::string Info() const override { return viewInfo.Info(); }
    Sprite* GetIcon() const override { return viewInfo.GetIcon(); }
    IconOptions GetIconOptions() const override { return viewInfo.GetIconOptions(); }
    /// Raises InvalidOperationError when there is nothing in it.
    Sprite* GetMiniature() override;
    void Configure(Sprite* icon, const ILocalizable& info) { viewInfo = OptionedShowable(info, icon); }

protected:
    ComplexScriptableReward() = default;

private:
    OptionedShowable viewInfo;
    BaseRewardList allRewards;  ///< what replaces gold stays in it
};

/// A reward made of several that are written in the asset itself.
class SimpleComplexScriptableReward final : public ComplexScriptableReward {
    DECLARE_TYPE(SimpleComplexScriptableReward)

public:
    static std::shared_ptr<SimpleComplexScriptableReward> Create(std::vector<UniqueReward> uniqueRewards,
                                                                 std::vector<SerializableWealthReward> wealthRewards);

    std::vector<std::shared_ptr<IUniqueReward>> Uniques() override;
    CountableRewardList Countables() override;

private:
    std::vector<UniqueReward> uniques;
    std::vector<SerializableWealthReward> wealths;
};

/// A reward made of several that are assets of their own.
class ReferencedComplexScriptableReward final : public ComplexScriptableReward {
    DECLARE_TYPE(ReferencedComplexScriptableReward)

public:
    std::vector<std::shared_ptr<IUniqueReward>> Uniques() override;
    CountableRewardList Countables() override;

    /// Whether it is one of the shop's bags: with bucks as well as blueprints in it.
    static bool IsSupplyBag(ReferencedComplexScriptableReward& reward);

private:
    std::vector<Handle<UniqueScriptableReward>> uniques;
    std::vector<Handle<WealthScriptableReward>> wealths;
};

}  // namespace Vrumble
