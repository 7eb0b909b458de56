#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <vector>

#include "economy/assets/BaseScriptableReward.h"
#include "engine/scene/Handle.h"
#include "engine/types/Reflect.h"
#include "scoring/quests/SerializableQuest.h"

namespace Vrumble {

class BaseScriptableReward;

/// What daily missions are drawn from, and what they pay.
struct RandomDailyMissionSettings {
    REFLECT_RECORD(RandomDailyMissionSettings, FIELDS(mainReward, easyReward, mediumReward, hardReward, quests))
    using Record = ScoreSystem::SerializableQuest_WithDifficulty;

    // Null where the designer has set no reward.
    std::shared_ptr<IShowableReward> MainReward() const;
    std::shared_ptr<IShowableReward> GetReward(ScoreSystem::QuestDifficulty difficulty) const;
    /// Takes the first record that fits, from a random place in the pool on; none is asked after it. None when none
    /// fits.
    std::optional<Record> GetRandomItem(const std::function<bool(const Record&)>& predicate) const;

    Handle<BaseScriptableReward> mainReward;
    Handle<BaseScriptableReward> easyReward;
    Handle<BaseScriptableReward> mediumReward;
    Handle<BaseScriptableReward> hardReward;
    std::vector<Record> quests;  ///< five quests and a swap need six different prefixes
};

}  // namespace Vrumble
