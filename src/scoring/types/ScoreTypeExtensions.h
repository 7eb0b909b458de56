#pragma once

#include "scoring/quests/Quest.h"
#include "scoring/quests/ScoreCondition.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

/// What can be done with a kind of score.
namespace Vrumble::ScoreSystem::ScoreTypeExtensions {

inline std::int64_t GetTotal(const ScoreType& type) {
    return Score::GetTotal(type);
}
inline std::int64_t GetCurrent(const ScoreType& type) {
    return type.GetCurrent();
}
/// The highest count that one ride has reached.
inline std::int64_t GetRecord(const ScoreType& type) {
    return Score::Records().GetStats(type);
}

inline ScoreCondition CreateCondition(const ScoreType& type, std::int64_t required) {
    return {&type, required};
}
/// Surviving always has to be done within one ride.
inline Quest CreateQuest(const ScoreType& type, std::int64_t required, bool oneGame) {
    Quest quest(&type, required);
    quest.OneGameOnly = oneGame || type == ScoreType::Survive;
    return quest;
}

}  // namespace Vrumble::ScoreSystem::ScoreTypeExtensions
