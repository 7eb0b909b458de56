/*
 * Fills the callbacks of the current PlayerRecord with functions that use the scores. They capture
 * nothing, so each call reads the totals of that moment; they must be connected before anyone
 * relies on them.
 */
#include "scoring/Progression.h"

#include "app/profile/PlayerRecord.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

void Progression::Connect() {
    PlayerRecord& record = PlayerRecord::Current();
    record.crashes = [] { return Score::GetTotal(ScoreType::Die); };
    record.playedRides = [] { return Score::GetTotal(ScoreType::PlayGames); };
    record.playedDays = [] { return Score::GetTotal(ScoreType::PlayedDay); };
    record.countPlayedDay = [] { Score::Achieve(ScoreType::PlayedDay, 1); };
}

}  // namespace Vrumble
