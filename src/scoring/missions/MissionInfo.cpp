/*
 * Turns the quest records of a mission into quests for a visitor, and describes a mission in one
 * line.
 */
#include "scoring/missions/MissionInfo.h"

#include "engine/base/Text.h"

namespace Vrumble {

// IsRandom isn't listed, so it doesn't come from designer data; whoever draws a mission sets it.
DEFINE_TYPE(MissionInfo, FIELDS(name, allowAutoCompletion, quests, reward) NEEDED(quests))

void MissionInfo::ForEachQuest(const std::function<void(const ScoreSystem::Quest&)>& action) const {
    for (const ScoreSystem::Quest& quest : ScoreSystem::SerializableQuest::ToQuests(quests)) action(quest);
}

std::string MissionInfo::ToString() const {
    std::vector<std::string> texts;
    for (const auto& quest : quests)
        texts.push_back(quest.TypeName() + ": " + std::to_string(quest.GetRequiredValue()));
    return name + " - quests:\t" + Join(texts, ",\t") + ";\t\treward: " + (reward ? reward->Name() : "");
}

}  // namespace Vrumble
