/*
 * Holds a daily mission as plain data for storage: when it is due, whether its main reward was
 * taken, and one entry for each quest with its difficulty and its own reward flag.
 */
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
        DECLARE_RECORD(Entry)
        ScoreSystem::Quest quest;
        ScoreSystem::QuestDifficulty difficulty = ScoreSystem::QuestDifficulty::Easy;
        bool rewardGained = false;
    };

    DECLARE_RECORD(DailyMissionSavableData)
    DateTime dueTime;  ///< local time
    bool mainRewardGained = false;
    std::vector<Entry> quests;
};

}  // namespace Vrumble
