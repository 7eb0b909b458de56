/*
 * Maps mission numbers to story locations and loads each when it is asked for. Both lookups end in
 * `LoadLevel`, which finds out whether a level is broken and remembers it. They treat an index
 * outside the story differently: `TryGetMission` answers null, while `GetLocationAt` takes the
 * nearest level.
 */
#include "ride/StoryModeSettings.h"

#include <algorithm>

#include "app/abtests/AbWrappers.h"
#include "engine/base/Error.h"
#include "engine/base/Format.h"
#include "engine/platform/Console.h"
#include "ride/GameMode.h"
#include "scoring/missions/MissionController.h"
#include "scoring/missions/MissionSettings.h"
#include "world/locations/Location.h"

namespace Vrumble {

DEFINE_TYPE(StoryModeSettings, BASES(ScriptableSettings<StoryModeSettings>) FIELDS(storyMode, locations))

bool StoryModeSettings::AllowStoryMode() {
    return AbWrappers::story_mode::IsAllowed();
}

bool StoryModeSettings::HasRelevantLocation() const {
    return HasLocations() && TryGetMission(MissionController::CurrentMission().Number());
}

const MissionInfo* StoryModeSettings::TryGetMission(int index) const {
    // Loads the location as well, so that a mission is offered only if its level is there. The
    // range is checked first because `LoadLevel` indexes the list unchecked.
    if (!HasLocations() || index < 0 || index >= LevelsCount() || !LoadLevel(index)) return nullptr;
    return &MissionSettings::Current().GetStoryMissions()[std::size_t(index)];
}

Location* StoryModeSettings::GetCurrentLocation() const {
    return GetLocationAt(MissionController::CurrentMission().Number());
}

Location* StoryModeSettings::GetLocationAt(int index) const {
    if (!HasLocations()) throw InvalidOperationError("Story Mode locations is empty!");
    // With 5 levels, index 7 gives level 4 and -1 gives level 0.
    return LoadLevel(std::clamp(index, 0, LevelsCount() - 1));
}

Location* StoryModeSettings::LoadLevel(int index) const {
    if (brokenLevels.contains(index)) return nullptr;
    const std::string& path = locations[std::size_t(index)].Path();
    std::string problem = "it has no mission";
    if (index < int(MissionSettings::Current().GetStoryMissions().size())) {
        try {
            if (auto* location = Assets::Load<Location>(path)) return location;
            problem = "there is no such location";
        } catch (const std::exception& error) {
            problem = error.what();
        }
    }
    // Remembered for good, so a failing level is neither loaded nor reported again by this object.
    brokenLevels.insert(index);
    Console::Error(Format("The story leaves out \"{0}\": {1}", path, problem));
    return nullptr;
}

}  // namespace Vrumble
