#pragma once

#include <cstdint>
#include <functional>
#include <memory>
#include <string>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "economy/rewards/IBaseReward.h"

namespace Vrumble {

/// What players get in place of a reward that they can't use.
class RewardSettings final : public ScriptableSettings<RewardSettings> {
    DECLARE_TYPE(RewardSettings)

public:
    using RewardPointer = std::shared_ptr<IBaseReward>;

    /// Says for which kinds a reward is replaced, and by what.
    struct ConditionedReplacer {
        std::function<bool(const RewardType& type)> condition;
        std::function<RewardPointer(const RewardPointer& other)> converter;

        RewardPointer GetConverted(const RewardPointer& other) const { return converter ? converter(other) : nullptr; }
    };

    void OnLoad() override;

    /// Asks the first rule that fits. Where it lets the reward pass, `replace` is the reward itself and the answer is
    /// true as well; without a rule it is false.
    bool ShouldReplace(const RewardPointer& reward, RewardPointer& replace) const;

private:
    RewardPointer ReplaceCarToBlueprints(const RewardPointer& car) const;
    RewardPointer ReplaceSkinToBlueprints(const RewardPointer& skin) const;
    RewardPointer ValidateBlueprintsReward(const RewardPointer& blueprints) const;
    RewardPointer ValidateFuelReward(const RewardPointer& fuel) const;

    /// Blueprints for that car or, when it can't use them, for another one. Money when no car can.
    RewardPointer GetBlueprintsAmend(const std::string& modelName, std::int64_t amend) const;
    RewardPointer ReplaceBlueprintsToBucks(std::int64_t blueprints) const;
    bool IsCarMaximum(const std::string& modelName, std::int64_t blueprints) const;
    /// How many blueprints a car may hold at most to be given so many more.
    int GetAllowedMaxBlprts(std::int64_t blueprints) const;

    std::uint8_t carAmend = 50;        ///< blueprints for a car that the player has
    std::uint8_t skinAmend = 30;       ///< blueprints for a skin that the player has
    std::uint8_t blueprintAmend = 10;  ///< bucks for each blueprint that no car can use
    std::int64_t fuelAmend = 0;        ///< bucks for each unit of fuel that the player doesn't need
    /// The part of a reward's blueprints that a car has to need, 0 to 1: at 0 one of them is enough.
    float allowedBlueprintsGap = 0.5f;

    std::vector<ConditionedReplacer> replacers;
};

}  // namespace Vrumble
