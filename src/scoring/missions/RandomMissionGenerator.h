#pragma once

#include <vector>

#include "scoring/missions/MissionInfo.h"

namespace Vrumble {

/// What endless missions are made of: a quest from each of three pools, and the rewards in turn.
struct RandomMissionSettings {
    REFLECT_RECORD(RandomMissionSettings, FIELDS(slot1Quests, slot2Quests, slot3Quests, rewards))

    using Pool = std::vector<ScoreSystem::SerializableQuest>;
    Pool slot1Quests;
    Pool slot2Quests;
    Pool slot3Quests;
    std::vector<Handle<BaseScriptableReward>> rewards;
};

/// Makes the missions that come after all others. The number of one says everything about it.
class RandomMissionGenerator {
public:
    virtual ~RandomMissionGenerator() = default;
    /// A pool without quests gives none.
    virtual MissionInfo GetMissionInfo(int number, const RandomMissionSettings& settings) const = 0;

    static const RandomMissionGenerator& Default();
};

}  // namespace Vrumble
