/*
 * Passes the daily mission settings held here to whatever creates a mission, replaces one of its
 * quests or restores it from saved data, so that all three work from the same configuration.
 */
#include "scoring/quests/QuestSettings.h"

#include "scoring/daily/DailyMission.h"
#include "scoring/daily/DailyMissionGenerator.h"

namespace Vrumble::ScoreSystem {

DEFINE_TYPE(QuestSettings, BASES(ScriptableSettings<QuestSettings>)
                               FIELDS(maxActiveQuests, startQuests, dailyMissionSettings, dailies))

DailyMissionPointer QuestSettings::CreateDailyMission() const {
    return DailyMissionGenerator::Create(dailyMissionSettings);
}

DailyQuestPointer QuestSettings::RecreateQuestInDailyMission(const DailyMission& mission, int index) const {
    return DailyMissionGenerator::RecreateQuest(mission, index, dailyMissionSettings);
}

DailyMissionPointer QuestSettings::DeserializeSavedData(const DailyMissionSavableData& data) const {
    // Saved data is combined with the present settings, not with those in force when it was saved.
    return std::make_shared<DailyMission>(data, dailyMissionSettings);
}

}  // namespace Vrumble::ScoreSystem
