#pragma once

#include <functional>
#include "app/abtests/AbCondition.h"
#include "core/settings/ScriptableSettings.h"
#include "core/values/SplitedInt32.h"
#include "scoring/missions/RandomMissionGenerator.h"
#include "scoring/timeline/ITimelineSettings.h"
#include "scoring/timeline/LeveledNames.h"

namespace Vrumble {

/// All missions in their line.
class MissionSettings final : public ScriptableSettings<MissionSettings>,
                              public ITimelineSettings,
                              public ILeveledNames {
    DECLARE_TYPE(MissionSettings)

public:
    /// Other settings for the players of a test.
    struct AbAlternative {
        REFLECT_RECORD(AbAlternative, FIELDS(condition, settings))

        AbCondition condition;
        Handle<MissionSettings> settings;
    };

    void OnLoad() override;

    /// The story tells here which mission takes the place of the numbered one with that index; null for none.
    static std::function<const MissionInfo*(int)>& StoryMission();

    /// Every place has one; without designer data it has no quests.
    MissionInfo GetMission(SplitedInt32 levelData) const;
    /// Finds a mission by its index in the whole line, which raises OutOfRangeError below 0. Also tells its place.
    MissionInfo GetMission(int index, SplitedInt32& levelData) const;
    const std::vector<MissionInfo>& GetDeterminedMissions() const { return missions; }
    const std::vector<MissionInfo>& GetStoryMissions() const { return storyMissions; }
    int MissionsCount() const { return int(missions.size()); }

    int LevelIndexOf(const std::string& name) const override { return leveledRewardNames.IndexOf(name); }

    // The numbered missions as levels; the progress is that of the current mission.

    int RewardCount() const override { return MissionsCount(); }
    std::shared_ptr<IShowableReward> GetRewardAt(int index) const override;
    int GetCurrentLevelIndex() const override;
    std::int64_t GetProgressAt(int levelIndex) const override { return levelIndex + 1; }
    float GetCurrentProgressPercent() const override;
    std::string GetCurrentProgressLabelText() const override;

    std::int32_t crashesToUnlockSkip = 10;
    std::vector<MissionInfo> missions;
    std::vector<MissionInfo> storyMissions;
    RandomMissionSettings endlessMode;
    std::vector<AbAlternative> alternatives;  ///< the first whose condition holds takes the place of these settings

private:
    LeveledNames leveledRewardNames;
};

}  // namespace Vrumble
