#pragma once

#include <set>
#include <string>

#include "scoring/daily/DailyMission.h"
#include "scoring/daily/RandomDailyMissionSettings.h"
#include "scoring/quests/SerializableQuest.h"
#include "scoring/types/ScoreType.h"

namespace Vrumble {

class DailyMission;
struct RandomDailyMissionSettings;

/// Keeps the quests of one mission apart.
class IScoreTypeValidator {
public:
    virtual ~IScoreTypeValidator() = default;

    /// A kind that is available counts as used from this call on.
    virtual bool IsAvailable(const ScoreSystem::ScoreType& type) = 0;
    virtual void SetAsUsed(const ScoreSystem::ScoreType& type) = 0;
    virtual void Reset() = 0;
};

/// Draws daily missions. It keeps nothing from one draw to the next.
class DailyMissionGenerator {
public:
    /// Allows each kind of score once, and one kind of each prefix.
    class UniqueCategorizedValidator final : public IScoreTypeValidator {
    public:
        bool IsAvailable(const ScoreSystem::ScoreType& type) override;
        void SetAsUsed(const ScoreSystem::ScoreType& type) override { IsAvailable(type); }
        void Reset() override { *this = UniqueCategorizedValidator(); }

    private:
        std::set<std::string> usedTypes;  ///< full names
        std::set<std::string> usedPrefixes;
    };

    /// Two easy quests, two medium ones and a hard one, due at the next local midnight. A pool that is too small gives
    /// fewer.
    static DailyMissionPointer Create(const RandomDailyMissionSettings& settings);
    /// A quest as hard as the one at `index`, and unlike all that the mission has. Raises OutOfRangeError for an index
    /// without a quest.
    static DailyQuestPointer RecreateQuest(const DailyMission& mission, int index,
                                           const RandomDailyMissionSettings& settings);
    /// Null, and a warning in the console, when the validator allows no record of the pool.
    static DailyQuestPointer CreateDailyQuest(ScoreSystem::QuestDifficulty difficulty,
                                              const RandomDailyMissionSettings& settings,
                                              IScoreTypeValidator& validator);
};

}  // namespace Vrumble
