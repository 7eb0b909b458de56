/*
 * Decides whether a window may be opened, by a table of rules that joins a condition of the build
 * or of a test with the reward of a level. The levels come from two roads in shared state, which
 * the setters replace whole. A window without a rule is available, and an opener that neither road
 * knows sets no condition.
 */
#include "ui/framework/navigation/WindowUnlocks.h"

#include <algorithm>
#include <iterator>
#include <utility>

#include "app/abtests/AbWrappers.h"
#include "core/app/PlatformConditioned.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {
namespace {

using Road = WindowUnlocks::Road;

struct Roads {
    Road timeline;
    Road missions;
};

Roads& Known() {
    static FirstUse<Roads> roads;
    return roads;
}

int LevelOn(const Road& road, const std::string& name) {
    // A road that hasn't been set gives -1, the same as a level that doesn't exist. Index 0 is a
    // real level, hence the checks against 0 below.
    return road.levelIndexOf ? road.levelIndexOf(name) : -1;
}

bool AllowShop() {
    return AbWrappers::casual_mode::AllowShop();
}

bool Always() {
    return true;
}

struct Rule {
    std::string_view windowType;
    bool (*isAllowed)();
    std::string_view opener;  ///< the window with whose level it opens; empty when it needs no level
};

/// Windows that aren't here are always available.
constexpr Rule Rules[] = {
    {"LeagueWindow", &PlatformConditioned::IsDevBuild, ""},
    {"ShopWindow", &AllowShop, ""},
    {"MainObjectivesWindow", &AllowShop, ""},
    {"LeaderboardWindow", &AllowShop, "RatingWindow"},
    {"RatingWindow", &Always, "RatingWindow"},
    {"RandomCarsWindow", &Always, "WheelOfFortuneWindow"},
    {"WheelOfFortuneWindow", &Always, "WheelOfFortuneWindow"},
};

const Rule* RuleFor(std::string_view windowType) {
    const auto found = std::ranges::find(Rules, windowType, &Rule::windowType);
    return found == std::end(Rules) ? nullptr : found;
}

}  // namespace

void WindowUnlocks::SetTimeline(Road road) {
    Known().timeline = std::move(road);
}
void WindowUnlocks::SetMissions(Road road) {
    Known().missions = std::move(road);
}

bool WindowUnlocks::IsAvailable(std::string_view windowType) {
    const Rule* rule = RuleFor(windowType);
    // Both parts must hold: `LeaderboardWindow` needs the shop to be allowed and the level of
    // `RatingWindow` to be rewarded.
    return !rule ||
           (rule->isAllowed() && (rule->opener.empty() || IsWindowOpenedInTimeline(std::string(rule->opener))));
}

bool WindowUnlocks::IsRewardWaiting(std::string_view windowType) {
    const Rule* rule = RuleFor(windowType);
    // What is allowed and yet not available lacks only its level, so the rule has an opener from
    // here on.
    if (!rule || !rule->isAllowed() || IsAvailable(windowType)) return false;
    const Road& timeline = Known().timeline;
    const int level = LevelOn(timeline, std::string(rule->opener));
    return level >= 0 && timeline.isReached && timeline.isReached(level);
}

bool WindowUnlocks::IsWindowOpenedInTimeline(const std::string& name) {
    const int timeline = GetLevelInTimeline(name);
    const int missions = GetLevelInMissions(name);
    if (timeline < 0 && missions < 0) return true;
    // One road is enough. `isRewardGained` is called unchecked, so a road that sets `levelIndexOf`
    // has to set it too.
    return (timeline >= 0 && Known().timeline.isRewardGained(timeline)) ||
           (missions >= 0 && Known().missions.isRewardGained(missions));
}

int WindowUnlocks::GetLevelInTimeline(const std::string& name) {
    return LevelOn(Known().timeline, name);
}
int WindowUnlocks::GetLevelInMissions(const std::string& name) {
    return LevelOn(Known().missions, name);
}

}  // namespace Vrumble
