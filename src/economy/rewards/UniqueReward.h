#pragma once

#include <memory>
#include <string>
#include <utility>

#include "core/localization/LocalizableString.h"
#include "economy/rewards/IBaseReward.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"

namespace Vrumble {

/// A car or a skin in designer data, by the full name of its kind. Hands over nothing that the player has already.
class UniqueReward : public IUniqueReward, public ISerializableReward {
    DECLARE_RECORD(UniqueReward)

public:
    UniqueReward() = default;
    explicit UniqueReward(std::string rewardName) : rewardName(std::move(rewardName)) {}
    explicit UniqueReward(const UniqueRewardType& type) : rewardName(type.FullName()) {}
    /// A null type gives a reward of no kind.
    static UniqueReward FromType(const UniqueRewardType* type) { return type ? UniqueReward(*type) : UniqueReward(); }
    static UniqueReward Create(const IUniqueReward& unique) { return FromType(unique.Type()); }

    UniqueRewardType* Type() const override { return RewardType::FromName_Unique(rewardName); }
    std::string RewardName() const override { return rewardName; }
    void SetRewardName(std::string value) override { rewardName = std::move(value); }
    std::string TypeName() const override { return rewardName; }

    std::string Info() const override;
    Sprite* GetIcon() const override;
    /// Null when it has none.
    Sprite* GetMiniature() const;
    void Gain() override;

private:
    std::string rewardName;
};

/// A unique reward with a text and an icon of its own.
class UniqueReward_CustomInfo final : public UniqueReward, public ILocalizable {
    DECLARE_RECORD(UniqueReward_CustomInfo)

public:
    using UniqueReward::UniqueReward;

    std::string Info() const override { return overrideInfo ? customInfo.ToString() : UniqueReward::Info(); }
    Sprite* GetIcon() const override { return overrideIcon ? icon.Get() : UniqueReward::GetIcon(); }
    bool OverrideInfo() const { return overrideInfo; }
    void SetOverrideInfo(bool value) { overrideInfo = value; }
    std::string TextKey() const override { return customInfo.TextKey(); }
    void SetTextKey(std::string value) { customInfo = LocalizableString(std::move(value)); }

private:
    bool overrideIcon = false;
    Handle<Sprite> icon;
    bool overrideInfo = false;
    LocalizableString customInfo;
};

}  // namespace Vrumble
