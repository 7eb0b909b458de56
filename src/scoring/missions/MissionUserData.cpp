/*
 * Makes the saved record of a mission from its live state and moves it to and from the JSON file.
 * The constructor starts with the progress that was loaded and writes the scores of the present
 * quests over it, so entries for other kinds of score survive.
 */
#include "scoring/missions/MissionUserData.h"

#include "core/storage/SaveLoader.h"
#include "scoring/missions/Mission.h"

namespace Vrumble {

// The quoted names are the keys in the file and stay as they are spelled: progress saved under an
// old key wouldn't be found by a new one.
DEFINE_TYPE(MissionUserData,
            PROPERTY("CurrentMission", CurrentMission, SetCurrentMission)
                PROPERTY("EndlessMission", EndlessMission, SetEndlessMission) FIELD_AS("Crashes", crashes)
                    FIELD_AS("TotalTime", totalTime) READ_ONLY("AllowAutoComplition", AllowAutoCompletion)
                        FIELD_AS("Progress", progress))

MissionUserData::MissionUserData(const Mission& mission)
    : levelData(mission.LevelData()),
      crashes(mission.Crashes),
      totalTime(mission.TotalTime),
      progress(mission.LoadedProgress),
      allowAutoCompletion(mission.AllowAutoCompletion()) {
    for (const ScoreSystem::Quest& quest : mission.Quests) {
        // A quest for a single ride that stands at 70 of 100 is saved as 0; once completed, it
        // keeps its score.
        const bool isLostWithTheRide = quest.OneGameOnly && !quest.IsCompleted();
        progress[quest.TypeName()] = isLostWithTheRide ? 0 : quest.CurrentScore();
    }
}

MissionUserData MissionUserData::Load() {
    return SaveLoader::LoadFromJson<MissionUserData>(kFileName);
}
void MissionUserData::Save(const MissionUserData& data) {
    SaveLoader::SaveJson(data, kFileName);
}

std::int64_t MissionUserData::GetProgress(const std::string& scoreTypeName) const {
    const auto found = progress.find(scoreTypeName);
    return found == progress.end() ? 0 : found->second;
}

}  // namespace Vrumble
