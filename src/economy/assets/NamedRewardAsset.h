#pragma once

#include "economy/assets/RewardContainerAsset.h"
#include "engine/scene/Handle.h"

namespace Vrumble {

/// Another reward asset under a name that lists can show.
class NamedRewardAsset final : public RewardContainerAsset {
    DECLARE_TYPE(NamedRewardAsset)

public:
    /// A nameless wrapper of `reward`, which has to outlive it.
    static std::shared_ptr<NamedRewardAsset> Create(BaseScriptableReward& reward);

    const std::string& GivenName() const { return givenName; }

protected:
    BaseScriptableReward* Contained() const override { return containedAsset; }

private:
    std::string givenName;
    Handle<BaseScriptableReward> containedAsset;
};

}  // namespace Vrumble
