/*
 * Makes an asset of a reward that is gained once. The concrete class keeps the reward itself apart
 * from its look: identity calls forward to uniqueReward, while overrideInfo and customView
 * describe what is shown in place of the reward's own text or icon.
 */
#pragma once

#include "economy/assets/BaseSingleScriptableReward.h"
#include "economy/rewards/UniqueReward.h"

namespace Vrumble {

/// An asset with something that is gained once.
class BaseUniqueScriptableReward : public BaseSingleScriptableReward,
                                   public IUniqueReward,
                                   public ISerializableReward,
                                   public IOptionedShowable {
    DECLARE_TYPE(BaseUniqueScriptableReward)

public:
    // Stays abstract, so a subclass has to supply it, and callers get a UniqueRewardType without a
    // cast.
    UniqueRewardType* Type() const override = 0;

protected:
    BaseUniqueScriptableReward() = default;
};

/// A car or a skin.
class UniqueScriptableReward final : public BaseUniqueScriptableReward {
    DECLARE_TYPE(UniqueScriptableReward)

public:
    static std::shared_ptr<UniqueScriptableReward> Create(const UniqueReward& reward);
    /// Keeps the icon, also where it isn't the kind's.
    static std::shared_ptr<UniqueScriptableReward> Create(const IUniqueReward& unique);

    using BaseSingleScriptableReward::Content;
    // Gives out the held reward and not a copy, so changes made through it stay in the asset.
    IBaseReward& Content() override { return uniqueReward; }
    UniqueRewardType* Type() const override { return uniqueReward.Type(); }
    std::string RewardName() const override { return uniqueReward.RewardName(); }
    void SetRewardName(std::string value) override { uniqueReward.SetRewardName(std::move(value)); }
    std::string TypeName() const override { return uniqueReward.TypeName(); }
    IconOptions GetIconOptions() const override { return customView.GetIconOptions(); }
    void Configure(Sprite* icon, const ILocalizable& description) override;

protected:
    OverrideType OverrideInfo() const override { return overrideInfo; }
    // Is never null, even when nothing is overridden; OverrideInfo tells which parts of it count.
    const IShowable* Overrider() const override { return &customView; }

private:
    UniqueReward uniqueReward;
    OverrideType overrideInfo = OverrideType::None;
    OptionedShowable customView;
};

}  // namespace Vrumble
