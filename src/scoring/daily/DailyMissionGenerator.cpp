/*
 * Draws random quests for a mission so that no two share a kind or a non-empty prefix. Create and
 * RecreateQuest prepare a validator; CreateDailyQuest picks a record that it accepts, then sets
 * the required value and the reward by difficulty. One validator serves a whole draw, since it
 * remembers what was taken. When the pool has nothing left, the quest is null and Create leaves it
 * out.
 */
#include "scoring/daily/DailyMissionGenerator.h"

#include <memory>
#include <utility>
#include <vector>

#include "core/logs/Log.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/time/DateTime.h"
#include "scoring/daily/DailyQuest.h"

namespace Vrumble {

using ScoreSystem::QuestDifficulty;
using ScoreSystem::ScoreType;

bool DailyMissionGenerator::UniqueCategorizedValidator::IsAvailable(const ScoreType& type) {
    if (usedTypes.contains(type.FullName())) return false;
    // insert reports false for a prefix that is already there, so this tests and records it in one
    // step. Types without a prefix are limited by their full name alone.
    if (!type.Prefix().empty() && !usedPrefixes.insert(type.Prefix()).second) return false;
    usedTypes.insert(type.FullName());
    return true;
}

DailyMissionPointer DailyMissionGenerator::Create(const RandomDailyMissionSettings& settings) {
    using enum ScoreSystem::QuestDifficulty;
    UniqueCategorizedValidator validator;
    std::vector<DailyQuestPointer> quests;
    for (const QuestDifficulty difficulty : {Easy, Easy, Medium, Medium, Hard})
        if (auto quest = CreateDailyQuest(difficulty, settings, validator)) quests.push_back(std::move(quest));
    return std::make_shared<DailyMission>(std::move(quests), settings.MainReward(),
                                          DateTime::Now().Date() + TimeSpan::FromDays(1));
}

DailyQuestPointer DailyMissionGenerator::RecreateQuest(const DailyMission& mission, int index,
                                                       const RandomDailyMissionSettings& settings) {
    if (index < 0 || index >= int(mission.Quests().size()))
        throw OutOfRangeError("index", Format("the daily mission has no quest {0}", index));
    UniqueCategorizedValidator validator;
    // The quest to be replaced counts too, so its own kind and prefix can't come back.
    for (const DailyQuestPointer& quest : mission.Quests())
        if (const ScoreType* type = quest->GetQuest().Type()) validator.SetAsUsed(*type);
    return CreateDailyQuest(mission.Quests()[std::size_t(index)]->Difficulty(), settings, validator);
}

DailyQuestPointer DailyMissionGenerator::CreateDailyQuest(QuestDifficulty difficulty,
                                                          const RandomDailyMissionSettings& settings,
                                                          IScoreTypeValidator& validator) {
    const ScoreType* type = nullptr;
    // IsValidType has to come first, as it fills in type, which the validator then reads.
    // Accepting marks the type as used and leaves it in type for the quest below, so the search
    // must stop at the first record that passes.
    const auto fits = [&](const auto& each) { return each.IsValidType(type) && validator.IsAvailable(*type); };
    const auto record = settings.GetRandomItem(fits);
    if (!record) {
        Log::Warning(
            Format("The pool of daily quests is too small: no kind is left for a quest of difficulty {0}", difficulty));
        return nullptr;
    }
    return std::make_shared<DailyQuest>(ScoreSystem::Quest(type, record->GetRequiredValue(difficulty)),
                                        settings.GetReward(difficulty), difficulty);
}

}  // namespace Vrumble
