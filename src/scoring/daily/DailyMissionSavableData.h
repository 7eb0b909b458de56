#pragma once

#include <vector>

#include "core/storage/Zip.h"
#include "engine/time/DateTime.h"
#include "engine/types/Reflect.h"
#include "scoring/quests/Quest.h"
#include "scoring/quests/SerializableQuest.h"

namespace Vrumble {

/// A daily mission as "DailyMissionData.json" holds it.
struct DailyMissionSavableData {
    struct Entry {
        REFLECT_RECORD(Entry, FIELDS(quest, difficulty, rewardGained))
        ScoreSystem::Quest quest;
        ScoreSystem::QuestDifficulty difficulty = ScoreSystem::QuestDifficulty::Easy;
        bool rewardGained = false;
    };

    REFLECT_RECORD(DailyMissionSavableData, FIELDS(dueTime, mainRewardGained, quests))
    DateTime dueTime;  ///< local time
    bool mainRewardGained = false;
    std::vector<Entry> quests;
};

}  // namespace Vrumble
