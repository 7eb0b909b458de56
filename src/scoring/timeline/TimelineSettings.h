#pragma once

#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "core/values/FloatSpan.h"
#include "economy/assets/BaseScriptableReward.h"
#include "scoring/timeline/ITimelineSettings.h"
#include "scoring/timeline/LeveledNames.h"
#include "scoring/timeline/TimelineReward.h"

namespace Vrumble {

/// One level of the player.
struct OldTimelineItem {
    REFLECT_RECORD(OldTimelineItem, FIELDS(name, vrumblePoints, reward))

    std::string name;
    std::int64_t vrumblePoints = 0;  ///< that it takes in total
    Handle<BaseScriptableReward> reward;
};

/// The player's levels, which follow from all the points that were ever earned.
///
/// The level index counts the levels that are reached, but never beyond the last one: so the last one's reward is never
/// reached, and there is one more level than rewards. Without any levels it is 0.
class TimelineSettings : public ScriptableSettings<TimelineSettings>, public ITimelineSettings, public ILeveledNames {
    DECLARE_TYPE(TimelineSettings)

public:
    using Reward = TimelineReward;

    void OnLoad() override;

    int LevelIndexOf(const std::string& name) const override { return leveledRewardNames.IndexOf(name); }
    static constexpr bool IsLeagueWindowAvailable = false;

    // ---- Levels

    int GetLevelIndex(std::int64_t points) const;
    int GetCurrentLevelIndex() const override;
    bool IsLevelAchieved(int index, std::int64_t totalVrumblePoints) const {
        return index < GetLevelIndex(totalVrumblePoints);
    }
    /// Index of the reward that was reached last; -1 before the first.
    int GetRewardIndex(std::int64_t points) const { return GetLevelIndex(points) - 1; }
    /// Whether the player has reached a reward and not claimed it.
    bool HasUnclaimedRewards() const;
    /// `levelIndex` becomes the current level.
    bool HasUnclaimedRewards(int& levelIndex) const;

    int RewardsCount() const { return int(items.size()); }
    int RewardCount() const override { return int(rewards.size()); }
    /// Raises IndexError when there is no such level.
    const OldTimelineItem& operator[](int index) const;
    std::shared_ptr<IShowableReward> GetRewardAt(int index) const override;
    /// Takes the nearest level for one that doesn't exist.
    std::int64_t GetProgressAt(int levelIndex) const override;
    std::int64_t SpRemainsToLevel(int index) const;

    /// The first level that takes at least so many points; their number when there is none.
    int FindAssotiatedIndex_Binary(std::int64_t points) const;
    /// The second one is not reached yet. Where both are the same level, whether it takes exactly that.
    bool IsValueBetweenLevels(std::int64_t points, int first, int second) const;

    // ---- Progress

    /// The points at which the level begins and ends.
    FloatSpan GetProgressBounds(int level) const;
    FloatSpan GetProgressBounds(std::int64_t points) const { return GetProgressBounds(GetLevelIndex(points)); }
    /// The level with the part of it that is done behind the point.
    float LevelOf(std::int64_t points, FloatSpan& bounds) const;
    /// The part alone, 1 at the end of all levels.
    float ProgressOf(std::int64_t points) const;
    float GetCurrentProgressPercent() const override;
    std::string GetCurrentProgressLabelText() const override;

    std::vector<OldTimelineItem> items;

private:
    int Clamp(int index) const;

    std::vector<Reward> rewards = Reward::Defaults();
    std::vector<Handle<TimelineRewardContainer>> leveledRewards;  ///< only stored, like the next one
    std::uint8_t openLeagueLevel = 3;

    LeveledNames leveledRewardNames;
};

namespace AbWrappers::timeline {

/// The timeline settings; all A/B groups share them.
inline const TimelineSettings& GetActualSettings() {
    return TimelineSettings::Current();
}

}  // namespace AbWrappers::timeline

}  // namespace Vrumble
