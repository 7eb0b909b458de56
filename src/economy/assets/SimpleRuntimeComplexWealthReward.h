#pragma once

#include <utility>

#include "economy/assets/BaseComplexScriptableReward.h"
#include "engine/scene/Handle.h"
#include "engine/ui/Sprite.h"

namespace Vrumble {

/// An asset for rewards that code has computed.
class SimpleRuntimeComplexWealthReward final : public BaseComplexScriptableReward {
    DECLARE_TYPE(SimpleRuntimeComplexWealthReward)

public:
    BaseRewardList& Content() override { return rewards; }
    std::string Info() const override { return info; }
    void SetInfo(std::string value) { info = std::move(value); }
    /// The first reward's unless one was set.
    Sprite* GetIcon() const override;
    void SetIcon(Sprite* value) { icon = value; }
    Sprite* GetMiniature() override { return GetIcon(); }

    /// Makes room for so many rewards.
    void AssignSize(int size) { rewards.reserve(size); }
    template <class Rewards>
    void AddRewards(const Rewards& added) {
        rewards.insert(rewards.end(), added.begin(), added.end());
    }

private:
    BaseRewardList rewards;
    Handle<Sprite> icon;
    std::string info;
};

namespace ScriptableRewardFactory {
std::shared_ptr<SimpleRuntimeComplexWealthReward> CreateRuntimeWealths(const BaseRewardList& rewards);
}

}  // namespace Vrumble
