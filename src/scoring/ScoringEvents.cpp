/*
 * Builds analytics events out of score and mission data. Each function returns the event's
 * parameters for the caller to log; work for other services is attached as a log action instead of
 * being done while building. What an event says is therefore fixed when it is built, unless a log
 * action looks it up later.
 */
#include "scoring/ScoringEvents.h"

#include "core/formats/FormatHelper.h"
#include "engine/platform/services/Analytics.h"
#include "engine/platform/services/Attribution.h"
#include "scoring/missions/Mission.h"
#include "scoring/sheets/Score.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble::EVENT {

using ScoreSystem::Score;
using ScoreSystem::ScoreType;

EventParams SESSION::INCREASE_SCORE(const ScoreSystem::ScorePool& pool) {
    return CUSTOM("INCREASE_SCORE").TotCrashes().Params(pool);
}
EventParams SESSION::INCREASE_SCORE(const std::string& type, std::int64_t value) {
    return CUSTOM("INCREASE_SCORE").Subtype(type).Value(value);
}
EventParams SESSION::QUEST(const std::string& type, const std::string& quest, std::int64_t value) {
    return CUSTOM("QUEST").Subtype(type).QuestInfo(quest, value).CurrentMode();
}

EventParams MISSION::COMPLETED(const Mission& mission) {
    // Copied into the action below, which thus holds no reference to the mission and doesn't
    // depend on its lifetime.
    const Services::Values attributed{{"as_success", "true"},
                                      {"af_level_id", std::to_string(mission.Level())},
                                      {"af_try_count", std::to_string(mission.Crashes)}};
    return CUSTOM("COMPLETED")
        .Param("mission_level", mission.Level())
        .Param("crashes", mission.Crashes)
        .Param("total_time", double(mission.TotalTime))
        .Param("time_range", FormatHelper::GetLifetimeRange_DefaultSelection(mission.TotalTime))
        .AddLogAction([attributed] { Services::Attribution::Current().SendEvent(AF_LEVEL_COMPLETION, attributed); });
}

EventParams MODE::CRASH(const std::string& modelName, float lifetime, int pursuitRank) {
    // Read once, so that the score and its range describe the same value.
    const std::int64_t score = Score::CurrentGame().VrumblePoints();
    return CUSTOM("CRASH")
        .Car(modelName)
        .Param("lifetime", std::int64_t(lifetime))
        .Param("life_range", FormatHelper::GetLifetimeRange_DefaultSelection(lifetime))
        .Param("pursuit_rank", pursuitRank)
        .Param("score", score)
        .Param("score_range", FormatHelper::GetScoreRange(score))
        .Param("crash count", Score::GetTotal(ScoreType::Die))
        .CurrentMode()
        .Summable(1)
        .AddLogAction([lifetime] {
            // The attached action adds this crash and its lifetime to running sums, but overwrites
            // the score properties with the totals found when it runs. Running it twice would
            // count the crash twice in the sums, while the overwritten properties would merely be
            // set again.
            auto& analytics = Services::Analytics::Current();
            analytics.AddToUserProperty("total crashes", 1);
            analytics.AddToUserProperty("total lifetime", lifetime);
            for (const auto& [fullName, count] : Score::Total().stats) analytics.SetUserProperty(fullName, count);
        });
}

}  // namespace Vrumble::EVENT
