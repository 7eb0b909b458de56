/*
 * Lists the reflected fields of a daily mission and of its entries.
 */
#include "scoring/daily/DailyMissionSavableData.h"

namespace Vrumble {

DEFINE_TYPE(DailyMissionSavableData::Entry, FIELDS(quest, difficulty, rewardGained))
DEFINE_TYPE(DailyMissionSavableData, FIELDS(dueTime, mainRewardGained, quests))

}  // namespace Vrumble
