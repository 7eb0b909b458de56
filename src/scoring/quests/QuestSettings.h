#pragma once

#include "core/settings/ScriptableSettings.h"
#include "scoring/daily/RandomDailyMissionSettings.h"
#include "scoring/quests/SerializableQuest.h"

namespace Vrumble {
class DailyMission;
class DailyQuest;
struct DailyMissionSavableData;
}  // namespace Vrumble

namespace Vrumble::ScoreSystem {

/// The quests beside the missions.
class QuestSettings final : public ScriptableSettings<QuestSettings> {
    DECLARE_TYPE(QuestSettings)

public:
    int MaxActiveQuests() const { return maxActiveQuests; }
    std::vector<Quest> GetStartQuests() const { return SerializableQuest::ToQuests(startQuests); }
    std::vector<Quest> GetDailies() const { return SerializableQuest::ToQuests(dailies); }

    // See DailyMissionGenerator.
    std::shared_ptr<DailyMission> CreateDailyMission() const;
    std::shared_ptr<DailyQuest> RecreateQuestInDailyMission(const DailyMission& mission, int index) const;
    std::shared_ptr<DailyMission> DeserializeSavedData(const DailyMissionSavableData& data) const;

    RandomDailyMissionSettings dailyMissionSettings;
    std::uint8_t maxActiveQuests = 3;
    std::vector<SerializableQuest> startQuests;  ///< of a new player
    std::vector<SerializableQuest> dailies;      ///< the pool that later quests are drawn from
};

}  // namespace Vrumble::ScoreSystem
