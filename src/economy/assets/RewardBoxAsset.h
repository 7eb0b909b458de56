#pragma once

#include <functional>

#include "core/localization/LocalizableString.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/rewards/IRewardPack.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"
#include "ui/framework/showables/IDetailedShowable.h"

namespace Vrumble {

class Rarity;

/// Base of the boxes that designers fill.
class RewardBoxAsset : public BaseScriptableReward, public IRewardBox, public IDetailedShowable, private IDetailedInfo {
    DECLARE_TYPE(RewardBoxAsset)

public:
    /// Opens a box before the player's eyes and hands over what is in it. The window for boxes puts itself here;
    /// without one the player sees the content alone.
    static std::function<void(RewardBoxAsset&)>& Opener();

    std::string Info() const override;
    const IDetailedInfo& DetailedInfo() const override { return *this; }
    void Gain() override { Opener()(*this); }

protected:
    RewardBoxAsset() = default;

private:
    OptionedText GetName() const override { return Info(); }
    OptionedText ShortInfo() const override;
    std::optional<OptionedText> HasDescription() const override { return std::nullopt; }

    LocalizableString rewardName;
    Handle<Rarity> rarity;
};

/// A box with fixed content.
class BaseRewardBox final : public RewardBoxAsset {
    DECLARE_TYPE(BaseRewardBox)

public:
    static constexpr const char* FULL_ASSET_NAME = "Reward Box";

    Sprite* GetIcon() const override { return icon; }
    std::shared_ptr<IReward> OpenReward() override { return reward ? Lend<IReward>(*reward) : nullptr; }

private:
    Handle<Sprite> icon;
    Handle<BaseScriptableReward> reward;
};

}  // namespace Vrumble
