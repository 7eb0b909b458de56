#pragma once

#include <queue>
#include <string>

#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

class BaseComplexScriptableReward;
class BaseScriptableReward;

/// Finds rewards whose stored names lead nowhere, for those who write them.
class RewardValidator {
public:
    using Messages = std::queue<std::string>;

    virtual ~RewardValidator() = default;
    /// Every base reward in it has a kind.
    virtual bool IsValid(IReward* reward) const;
    static const RewardValidator& Default();

    static bool IsPureBaseRewardValid(const IBaseReward* reward) { return reward && reward->Type(); }
    // Null stands for an asset that is missing or destroyed.
    static bool IsValid_ScriptableBase(BaseScriptableReward* asset);
    static bool IsValid_ScriptableComplex(BaseComplexScriptableReward* asset);
    static bool IsValid_Complex(const BaseRewardList& rewards);

    // The following functions also give a message for each fault. `message` is "" for a valid reward.

    static bool IsPureBaseRewardValid_Logable(const IBaseReward* reward, std::string& message);
    static bool IsValid_Complex_Logable(const BaseRewardList& rewards, Messages& logCache);
    static bool IsValid_ScriptableComplex_Logable(BaseComplexScriptableReward* asset, Messages& logCache);
    static bool IsValid_ScriptableBase_Logable(BaseScriptableReward& asset, Messages& logCache);

    class EditorRewardValidator;
};

/// Tells the console what is wrong.
class RewardValidator::EditorRewardValidator final : public RewardValidator {
public:
    bool IsValid(IReward* reward) const override;
    /// Leaves the messages to the caller.
    bool IsValid(IReward* reward, Messages& cache) const;
};

}  // namespace Vrumble
