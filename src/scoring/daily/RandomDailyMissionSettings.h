#pragma once

#include <memory>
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

    Handle<BaseScriptableReward> mainReward;
    Handle<BaseScriptableReward> easyReward;
    Handle<BaseScriptableReward> mediumReward;
    Handle<BaseScriptableReward> hardReward;
    std::vector<Record> quests;  ///< five quests and a swap need six different prefixes
};

}  // namespace Vrumble
