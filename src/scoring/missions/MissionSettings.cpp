/*
 * Finds the mission for a place in the line and presents the numbered missions as levels of a
 * timeline. A place is a pair: the first number counts the numbered missions, the second the
 * endless ones after them. OnLoad may hand the role of current settings to an alternative, so
 * callers should ask Current() again after loading.
 */
#include "scoring/missions/MissionSettings.h"

#include <algorithm>

#include "engine/base/Error.h"
#include "engine/base/FirstUse.h"
#include "scoring/missions/MissionController.h"

namespace Vrumble {

DEFINE_TYPE(MissionSettings, BASES(ScriptableSettings<MissionSettings>)
                                 FIELDS(crashesToUnlockSkip, missions, storyMissions, endlessMode, alternatives))

void MissionSettings::OnLoad() {
    ScriptableSettings::OnLoad();
    leveledRewardNames.Read(missions);
    const auto alternative = std::ranges::find_if(
        alternatives, [](const AbAlternative& candidate) { return candidate.condition.IsAbStatusMatch(); });
    // A matching alternative without settings ends the search too, and these settings stay
    // current.
    if (alternative == alternatives.end() || !alternative->settings) return;
    alternative->settings->OnLoad();
    OverrideCurrent(alternative->settings);
}

std::function<const MissionInfo*(int)>& MissionSettings::StoryMission() {
    static FirstUse<std::function<const MissionInfo*(int)>> source;
    return source;
}

MissionInfo MissionSettings::GetMission(SplitedInt32 levelData) const {
    // The story is asked first, so it can replace a numbered mission and also the place just after
    // the last one.
    if (const MissionInfo* story = StoryMission() ? StoryMission()(levelData.First()) : nullptr) return *story;
    if (levelData.First() >= 0 && levelData.First() < MissionsCount()) return missions[levelData.First()];
    return RandomMissionGenerator::Default().GetMissionInfo(std::max<int>(levelData.Second(), 0), endlessMode);
}

MissionInfo MissionSettings::GetMission(int index, SplitedInt32& levelData) const {
    if (index < 0) throw OutOfRangeError("index", "missions are counted from 0");
    const int numbered = std::min(index, MissionsCount());
    // With 3 numbered missions, index 1 gives the place (1, 0) and index 5 gives (3, 2). A first
    // number of 3 is past the end of the list, so the latter becomes endless mission 2.
    levelData = SplitedInt32(std::int16_t(numbered), std::int16_t(index - numbered));
    return GetMission(levelData);
}

std::shared_ptr<IShowableReward> MissionSettings::GetRewardAt(int index) const {
    BaseScriptableReward* reward = index >= 0 && index < MissionsCount() ? missions[index].reward.Get() : nullptr;
    return reward ? Lend<IShowableReward>(*reward) : nullptr;
}

namespace {

std::int64_t CompletedQuests(const Mission& mission) {
    return std::ranges::count_if(mission.Quests, &ScoreSystem::Quest::IsCompleted);
}

}  // namespace

int MissionSettings::GetCurrentLevelIndex() const {
    return MissionController::CurrentMission().Number();
}
float MissionSettings::GetCurrentProgressPercent() const {
    const Mission& mission = MissionController::CurrentMission();
    // A share from 0 to 1. A mission without quests counts as done, which also avoids dividing by
    // zero.
    return mission.Quests.empty() ? 1 : float(CompletedQuests(mission)) / float(mission.Quests.size());
}
std::string MissionSettings::GetCurrentProgressLabelText() const {
    const Mission& mission = MissionController::CurrentMission();
    return std::to_string(CompletedQuests(mission)) + " / " + std::to_string(mission.Quests.size());
}

}  // namespace Vrumble
