#include "world/locations/Location.h"

#include "app/profile/Profile.h"
#include "engine/ui/Sprite.h"
#include "ride/StoryModeSettings.h"
#include "scoring/missions/MissionController.h"
#include "world/locations/LocationsSettings.h"

namespace Vrumble {

DEFINE_TYPE(Location, BASES(Asset) FIELDS(localizableName, description, icon, bigIcon, smallIcon, color,
                                          requiredMissionNumber, music))

Location* Location::GetCurrentLocation() {
    return StoryModeSettings::GetDueMode() ? StoryModeSettings::GetCurrentLocation() : CurrentIgnoreStory();
}

Location* Location::CurrentIgnoreStory() {
    return LocationsSettings::Current().GetLocation(Profile::CurrentLocation());
}

bool Location::IsOpened() const {
    return MissionController::CurrentMission().Number() >= requiredMissionNumber;
}

std::string Location::Info() const {
    return localizableName.TextKey().empty() ? "" : localizableName.CurrentTranslation();
}

const std::vector<ScoreSystem::ScoreType*>& Location::AvailableScoreTypes() {
    static const auto& none = *new std::vector<ScoreSystem::ScoreType*>();
    return none;
}

}  // namespace Vrumble
