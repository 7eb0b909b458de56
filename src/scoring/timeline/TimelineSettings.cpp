/*
 * Maps the player's total points to levels and to the progress between them. OnLoad sorts the
 * items by threshold, and the searches and bounds rely on that order. GetLevelIndex finds the
 * level being worked towards, GetProgressBounds gives the span that leads to it, and the progress
 * methods place the points within that span.
 */
#include "scoring/timeline/TimelineSettings.h"

#include <algorithm>
#include <cmath>

#include "core/formats/FormatHelper.h"
#include "economy/wallet/Wealth.h"
#include "engine/base/Error.h"
#include "engine/base/Text.h"
#include "engine/platform/Console.h"
#include "scoring/sheets/Score.h"

namespace Vrumble {

DEFINE_TYPE(TimelineSettings,
            BASES(ScriptableSettings<TimelineSettings>) FIELDS(items, rewards, leveledRewards, openLeagueLevel))

namespace {

// Read from the total, so points that a cancelled ride takes back also lower the level.
std::int64_t CurrentPoints() {
    return ScoreSystem::Score::Total().VrumblePoints();
}

}  // namespace

void TimelineSettings::OnLoad() {
    ScriptableSettings::OnLoad();
    // Has to come before the names are read, because those are stored with their positions. Levels
    // with equal thresholds keep their order.
    std::ranges::stable_sort(items, {}, &OldTimelineItem::vrumblePoints);
    std::vector<std::string> thresholds;
    for (const OldTimelineItem& item : items) thresholds.push_back(FormatHelper::GetPrettyView(item.vrumblePoints));
    Console::Log("Sorted rewards:\n" + Join(thresholds, "\n"));
    leveledRewardNames.Read(items);
}

int TimelineSettings::Clamp(int index) const {
    // The inner max keeps the upper limit at 0 for an empty list, as std::clamp needs limits in
    // order. The 0 it then returns is no valid index.
    return std::clamp(index, 0, std::max(RewardsCount() - 1, 0));
}

// The first level whose threshold is above the points. With thresholds of 100, 160 and 280, 99
// gives 0, 100 gives 1, and 500 gives 3, clamped to 2.
int TimelineSettings::GetLevelIndex(std::int64_t points) const {
    return Clamp(int(std::ranges::upper_bound(items, points, {}, &OldTimelineItem::vrumblePoints) - items.begin()));
}
int TimelineSettings::GetCurrentLevelIndex() const {
    return GetLevelIndex(CurrentPoints());
}
bool TimelineSettings::HasUnclaimedRewards() const {
    int levelIndex;
    return HasUnclaimedRewards(levelIndex);
}
bool TimelineSettings::HasUnclaimedRewards(int& levelIndex) const {
    levelIndex = GetCurrentLevelIndex();
    return Wealth::Total().HasUnclaimedRewardSince(levelIndex);
}

const OldTimelineItem& TimelineSettings::operator[](int index) const {
    // Strict about the index, whereas GetRewardAt answers null and GetProgressAt takes the nearest
    // level.
    if (index < 0 || index >= RewardsCount()) throw IndexError("there is no level " + std::to_string(index));
    return items[index];
}
std::shared_ptr<IShowableReward> TimelineSettings::GetRewardAt(int index) const {
    BaseScriptableReward* reward = index >= 0 && index < RewardsCount() ? items[index].reward.Get() : nullptr;
    return reward ? Lend<IShowableReward>(*reward) : nullptr;
}
std::int64_t TimelineSettings::GetProgressAt(int levelIndex) const {
    return items.empty() ? 0 : items[Clamp(levelIndex)].vrumblePoints;
}
// Negative once the threshold is passed: 200 points against 160 give -40.
std::int64_t TimelineSettings::SpRemainsToLevel(int index) const {
    return GetProgressAt(index) - CurrentPoints();
}

// Unlike GetLevelIndex, a threshold that is met exactly gives its own level: 160 gives 1 here and
// 2 there. Points above the last threshold give the number of levels, which is no valid index.
int TimelineSettings::FindAssotiatedIndex_Binary(std::int64_t points) const {
    return int(std::ranges::lower_bound(items, points, {}, &OldTimelineItem::vrumblePoints) - items.begin());
}
bool TimelineSettings::IsValueBetweenLevels(std::int64_t points, int first, int second) const {
    if (items.empty()) return false;
    const std::int64_t lower = GetProgressAt(first);
    // The upper threshold is excluded, so neighbouring ranges don't overlap. If both indexes clamp
    // to one level, only its exact threshold matches.
    return Clamp(first) == Clamp(second) ? points == lower : lower <= points && points < GetProgressAt(second);
}

// Level 0 spans 0 to 100 and level 1 spans 100 to 160. A level past the end gets an empty span at
// the last threshold. The level must not be negative.
FloatSpan TimelineSettings::GetProgressBounds(int level) const {
    const int reached = std::min(level, RewardsCount());
    const auto lower = reached > 0 ? float(items[reached - 1].vrumblePoints) : 0;
    return FloatSpan::FromMinAndMax(lower, reached < RewardsCount() ? float(items[reached].vrumblePoints) : lower);
}

float TimelineSettings::LevelOf(std::int64_t points, FloatSpan& bounds) const {
    const int level = GetLevelIndex(points);
    bounds = GetProgressBounds(level);
    if (bounds.Duration() <= 0) return float(level);
    // 130 points are halfway from 100 to 160 and give 1.5. Beyond the last threshold the cap holds
    // the fraction at 1, so 500 gives 2 + 1 = 3.
    return float(level) + std::min(bounds.FractionOf(float(points)), 1.f);
}

float TimelineSettings::ProgressOf(std::int64_t points) const {
    FloatSpan bounds;
    const float level = LevelOf(points, bounds);
    // A finished timeline gives a whole number, whose fraction would be 0, so it is answered with
    // 1 first.
    return level >= float(RewardsCount()) ? 1 : level - std::floor(level);
}

float TimelineSettings::GetCurrentProgressPercent() const {
    const FloatSpan bounds = GetProgressBounds(GetCurrentLevelIndex());
    // A span without width, as with no levels, gives 0.
    return bounds.Duration() > 0 ? bounds.FractionOf(float(CurrentPoints())) : 0;
}

std::string TimelineSettings::GetCurrentProgressLabelText() const {
    // With 130 points the two numbers are 130 and 160. After the last level the second one stays
    // at the last threshold.
    return FormatHelper::GetPrettyView(CurrentPoints()) + " / " +
           FormatHelper::GetPrettyView(GetProgressAt(GetCurrentLevelIndex()));
}

}  // namespace Vrumble
