#pragma once

#include <cstdint>
#include <string>

#include "app/analytics/Events.h"
#include "engine/base/OrderedMap.h"

namespace Vrumble {

class Mission;

namespace ScoreSystem {
class ScoreType;
/// How much was counted of each kind.
using ScorePool = OrderedMap<const ScoreType*, std::int64_t>;
}  // namespace ScoreSystem

/// What the scores add to the analytics events.
namespace EVENT {

namespace SESSION {
EventParams INCREASE_SCORE(const ScoreSystem::ScorePool& pool);
EventParams INCREASE_SCORE(const std::string& type, std::int64_t value);
/// `type` says what has become of the quest.
EventParams QUEST(const std::string& type, const std::string& quest, std::int64_t value);
}  // namespace SESSION

namespace MISSION {
/// The attribution service hears of it as of a level.
EventParams COMPLETED(const Mission& mission);
}  // namespace MISSION

namespace MODE {
/// The player's car has crashed after so many seconds. Also writes the player's totals into the analytics.
EventParams CRASH(const std::string& modelName, float lifetime, int pursuitRank);
}  // namespace MODE

}  // namespace EVENT

}  // namespace Vrumble
