/*
 * Makes an asset of a countable reward. Kind and amount live in wealthReward, and the look in
 * overrideInfo and customView, so that changing one leaves the other alone.
 */
#pragma once

#include "economy/assets/BaseSingleScriptableReward.h"
#include "economy/rewards/SerializableWealthReward.h"

namespace Vrumble {

/// An amount of something.
class WealthScriptableReward final : public BaseSingleScriptableReward,
                                     public ICountableReward,
                                     public ISerializableReward,
                                     public IOptionedShowable {
    DECLARE_TYPE(WealthScriptableReward)

public:
    /// Keeps the icon, also where it isn't the kind's.
    static std::shared_ptr<WealthScriptableReward> Create(const ICountableReward& countable);

    using BaseSingleScriptableReward::Content;
    // The reference leads to the asset's own reward: an amount set through it is what Amount
    // returns next.
    IBaseReward& Content() override { return wealthReward; }
    WealthType* Type() const override { return wealthReward.Type(); }
    std::int64_t Amount() const override { return wealthReward.Amount(); }
    void SetAmount(std::int64_t value) override { wealthReward.SetAmount(value); }
    std::string TypeName() const override { return wealthReward.TypeName(); }
    // Comes from the custom view whatever overrideInfo says.
    IconOptions GetIconOptions() const override { return customView.GetIconOptions(); }
    void Configure(Sprite* icon, const ILocalizable& description) override;

protected:
    OverrideType OverrideInfo() const override { return overrideInfo; }
    // The address of a member, hence not null but valid only as long as the asset lives.
    const IShowable* Overrider() const override { return &customView; }

private:
    SerializableWealthReward wealthReward;
    OverrideType overrideInfo = OverrideType::None;
    OptionedShowable customView;
};

}  // namespace Vrumble
