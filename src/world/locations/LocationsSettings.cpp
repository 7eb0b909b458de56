/*
 * Finds locations by asset name and answers questions about their progress. The forgiving lookup
 * builds on the exact one, which also serves the check for opened locations. Empty handles in the
 * list are skipped by the searches.
 */
#include "world/locations/LocationsSettings.h"

#include <algorithm>

#include "core/collections/CollectionsExtensions.h"
#include "engine/base/Text.h"
#include "scoring/sheets/RideStats.h"
#include "scoring/sheets/Score.h"

namespace Vrumble {

DEFINE_TYPE(LocationsSettings, BASES(ScriptableSettings<LocationsSettings>) FIELDS(locations))

Location* LocationsSettings::GetLocation(std::string_view name) const {
    if (locations.empty()) return nullptr;
    Location* found = GetLocationFast(Trim(name));
    // An unknown name falls back to the first entry, which is not tested for null here.
    return found ? found : locations.front().Get();
}

Location* LocationsSettings::GetLocationFast(std::string_view name) const {
    for (Location* location : locations)
        if (location && location->Name() == name) return location;
    return nullptr;
}

bool LocationsSettings::IsOpenedLocation(std::string_view name) const {
    // Uses the exact lookup: with the fallback, an unknown name would report the state of the
    // first location.
    const Location* location = GetLocationFast(name);
    return location && location->IsOpened();
}

bool LocationsSettings::HasUnplayedLocation() const {
    const std::vector<std::string> played = ScoreSystem::Score::GetRideStats().GetAllPlayedLocations_Undistincted();
    return std::ranges::any_of(locations, [&](const Location* location) {
        // The list of played locations is fetched once, before the loop; repeated names in it do
        // no harm, as only presence counts.
        return location && !Contains(played, location->Name()) && location->IsOpened();
    });
}

std::vector<std::string> LocationsSettings::GetNames_WithEmpty() const {
    std::vector<std::string> names{"\r"};
    for (const Location* location : locations)
        if (location) names.push_back(location->Name());
    return names;
}

void LocationsSettings::OnLoad() {
    // The base class loads first. Then each location collects its score types anew, replacing what
    // it had kept.
    ScriptableSettings::OnLoad();
    for (Location* location : locations)
        if (location) location->InitScoreTypes();
}

}  // namespace Vrumble
