#pragma once

#include <memory>
#include <string>
#include <vector>

#include "core/localization/LocalizableAlignedString.h"
#include "economy/assets/BaseScriptableReward.h"
#include "economy/rewards/IRewardPack.h"
#include "economy/rewards/SerializableWealthReward.h"
#include "economy/rewards/UniqueReward.h"
#include "ui/framework/showables/IconOptions.h"
#include "ui/framework/showables/Showable.h"

namespace Vrumble {

/// What a level of the player brings, written in one piece.
class TimelineReward : public IShowableReward, public IRewardPack {
    DECLARE_RECORD(TimelineReward)

public:
    TimelineReward() = default;
    TimelineReward(std::string name, std::int64_t vrumblePoints)
        : name(std::move(name)), vrumblePoints(vrumblePoints) {}

    /// Default rewards for five levels.
    static std::vector<TimelineReward> Defaults();

    /// Null when there is none.
    const UniqueReward_CustomInfo* FirstUnique() const { return uniqueRewards.empty() ? nullptr : &uniqueRewards[0]; }
    std::string Info() const override { return description; }
    Sprite* GetIcon() const override { return icon; }
    /// The amounts, then the cars and skins.
    RewardList Rewards() override;

    /// Blueprints go to up to three cars.
    void Gain() override;
    /// What the last `Gain` has brought, blueprints by car at the end.
    std::vector<std::shared_ptr<IShowable>> ShowableRewardInfo;

    /// An asset with the same rewards and the same look.
    std::shared_ptr<BaseScriptableReward> CreateScriptableReward() const;

    std::string name;
    std::int64_t vrumblePoints = 0;
    Handle<Sprite> icon;
    IconOptions iconOptions;
    LocalizableAlignedString description;
    std::vector<SerializableWealthReward> wealthRewards;
    std::vector<UniqueReward_CustomInfo> uniqueRewards;
};

/// A timeline reward as an asset.
class TimelineRewardContainer final : public Asset {
    DECLARE_TYPE(TimelineRewardContainer)

public:
    static std::shared_ptr<TimelineRewardContainer> Create(const TimelineReward& content);

    TimelineReward& Item() { return item; }

private:
    TimelineReward item;
};

}  // namespace Vrumble
