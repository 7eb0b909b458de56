#pragma once

#include <functional>
#include <string>
#include <vector>

#include "core/values/SplitedInt32.h"
#include "scoring/missions/MissionUserData.h"
#include "scoring/quests/Quest.h"

namespace Vrumble {

struct MissionInfo;

/// Some quests with one reward. All missions stand in one line: first the numbered ones, then the endless ones, which
/// share the number behind the last and have one of their own.
class Mission final : public ScoreSystem::IMission {
public:
    using Quest = ScoreSystem::Quest;

    /// The settings' mission at that place in the line, with no progress.
    explicit Mission(SplitedInt32 levelData) : Mission(MissionUserData(levelData)) {}
    explicit Mission(const MissionUserData& data);
    Mission(const MissionInfo& info, const MissionUserData& data);

    SplitedInt32 LevelData() const { return levelData; }
    /// The mission's place, counted from 0.
    int Number() const { return levelData.First(); }
    int EndlessNumber() const { return levelData.Second(); }
    /// The mission's place, counted from 1.
    int Level() const { return Number() + 1; }
    const std::string& Name() const { return name; }
    bool IsEndless() const { return isEndless; }
    /// Whether the mission is done when its quests are. Otherwise somebody has to allow it.
    bool AllowAutoCompletion() const { return allowAutoCompletion; }

    bool IsCompleted() const override;
    std::vector<const ScoreSystem::IObjective*> Objectives() const override;
    std::shared_ptr<IShowableReward> ShowableReward() const override { return reward; }

    /// Lets `pay` hand over the reward, once for each mission: whoever pays, and whenever, does it here. Returns
    /// whether it was still due. A numbered mission is marked in the player's wealth; an endless one can't come back.
    bool PayOnce(const std::function<void(const std::shared_ptr<IShowableReward>&)>& pay) const;

    // ---- How it goes on

    /// Returns whether a quest was done by it.
    bool TryCompleteQuest(const ScoreSystem::ScoreType& type, std::int64_t increase);
    Event<Quest&> QuestCompleted;
    /// Keeps what was done within the running game.
    void OnCompletion();
    /// However it has ended. What has to be done in one ride stays done, or begins anew.
    void OnRideEnded();
    /// Ends a ride that has come to its results after `lifetime` seconds, and counts it as a try.
    void OnCrash(float lifetime);
    void ForceComplete();
    /// True after many crashes, when a single quest is left.
    bool IsAvailableToSkip() const;
    /// The mission behind this one, with no progress.
    std::shared_ptr<Mission> CompleteAndRecreate() const;
    MissionUserData ToUserData() const { return MissionUserData(*this); }

    std::vector<Quest> Quests;
    /// The progress as it was loaded. What no quest here counts is saved again: the story may take this mission's place
    /// later.
    OrderedMap<std::string, std::int64_t> LoadedProgress;
    std::int32_t Crashes = 0;
    float TotalTime = 0;  ///< seconds of all rides

private:
    SplitedInt32 levelData;
    std::string name;
    std::shared_ptr<IShowableReward> reward;
    bool isEndless;
    mutable bool isPaid = false;  ///< for an endless mission, which is replaced in the write that pays it
    bool allowAutoCompletion;
};

namespace MissionExtensions {
/// False for null.
bool HasSurviveQuest(const Mission* mission);
}  // namespace MissionExtensions

}  // namespace Vrumble
