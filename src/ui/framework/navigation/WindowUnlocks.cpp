#include "ui/framework/navigation/WindowUnlocks.h"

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
    return road.levelIndexOf ? road.levelIndexOf(name) : -1;
}

bool AllowShop() {
    return AbWrappers::casual_mode::AllowShop();
}

struct Rule {
    std::string_view windowType;
    bool (*isAvailable)();
};

/// Windows that aren't here are always available.
constexpr Rule Rules[] = {
    {"LeagueWindow", &PlatformConditioned::IsDevBuild},
    {"ShopWindow", &AllowShop},
    {"MainObjectivesWindow", &AllowShop},
    // The leaderboard opens with the rating, the cars of the draw with its wheel.
    {"LeaderboardWindow", [] { return AllowShop() && WindowUnlocks::IsWindowOpenedInTimeline("RatingWindow"); }},
    {"RatingWindow", [] { return WindowUnlocks::IsWindowOpenedInTimeline("RatingWindow"); }},
    {"RandomCarsWindow", [] { return WindowUnlocks::IsWindowOpenedInTimeline("WheelOfFortuneWindow"); }},
    {"WheelOfFortuneWindow", [] { return WindowUnlocks::IsWindowOpenedInTimeline("WheelOfFortuneWindow"); }},
};

}  // namespace

void WindowUnlocks::SetTimeline(Road road) {
    Known().timeline = std::move(road);
}
void WindowUnlocks::SetMissions(Road road) {
    Known().missions = std::move(road);
}

bool WindowUnlocks::IsAvailable(std::string_view windowType) {
    for (const Rule& rule : Rules)
        if (rule.windowType == windowType) return rule.isAvailable();
    return true;
}

bool WindowUnlocks::IsWindowOpenedInTimeline(const std::string& name) {
    const int timeline = GetLevelInTimeline(name);
    const int missions = GetLevelInMissions(name);
    if (timeline < 0 && missions < 0) return true;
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
