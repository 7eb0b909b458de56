/*
 * Decides which location a ride uses and whether the player may enter it. The story is asked
 * first, then the player's saved choice is looked up in the settings.
 */
#include "world/locations/Location.h"

#include "app/profile/Profile.h"
#include "engine/base/FirstUse.h"
#include "engine/ui/Sprite.h"
#include "scoring/missions/MissionController.h"
#include "world/locations/LocationsSettings.h"

namespace Vrumble {

DEFINE_TYPE(Location, BASES(Asset) FIELDS(localizableName, description, icon, bigIcon, smallIcon, color,
                                          requiredMissionNumber, music) NEEDED(icon, bigIcon, smallIcon))

Location* Location::GetCurrentLocation() {
    // The function is tested before it is called, since calling an empty std::function throws. It
    // may still answer null, which leaves the player's choice in force.
    Location* story = StoryLocation() ? StoryLocation()() : nullptr;
    return story ? story : CurrentIgnoreStory();
}

std::function<Location*()>& Location::StoryLocation() {
    static FirstUse<std::function<Location*()>> source;
    return source;
}

Location* Location::CurrentIgnoreStory() {
    return LocationsSettings::Current().GetLocation(Profile::CurrentLocation());
}

bool Location::IsOpened() const {
    // The required mission itself counts: with 3 required, the location opens at mission 3.
    return MissionController::CurrentMission().Number() >= requiredMissionNumber;
}

std::string Location::Info() const {
    return localizableName.TextKey().empty() ? "" : localizableName.CurrentTranslation();
}

const std::vector<ScoreSystem::ScoreType*>& Location::AvailableScoreTypes() {
    // The result is a reference, so the empty list has to outlive the call.
    static FirstUse<const std::vector<ScoreSystem::ScoreType*>> none;
    return none;
}

}  // namespace Vrumble
