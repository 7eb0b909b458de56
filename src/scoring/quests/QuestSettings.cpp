#include "scoring/quests/QuestSettings.h"

namespace Vrumble::ScoreSystem {

DEFINE_TYPE(QuestSettings, BASES(ScriptableSettings<QuestSettings>) FIELDS(maxActiveQuests, startQuests, dailies))

}  // namespace Vrumble::ScoreSystem
