#pragma once

#include <set>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "engine/assets/AssetReference.h"

namespace Vrumble {

class GameMode;
class Location;
struct MissionInfo;

/// The story: a location for each of the first missions. An A/B test decides who gets it.
///
/// A level whose location or mission is missing is reported once and left out: it is the numbered mission then, ridden
/// in the player's own mode.
class StoryModeSettings final : public ScriptableSettings<StoryModeSettings> {
    DECLARE_TYPE(StoryModeSettings)

public:
    static bool AllowStoryMode();
    bool HasLocations() const { return !locations.empty() && AllowStoryMode(); }
    /// Whether the current mission is a level of the story.
    bool HasRelevantLocation() const;
    int LevelsCount() const { return int(locations.size()); }
    GameMode* Mode() const { return storyMode; }

    /// The mission that takes the place of the numbered one with that index. Null where the story has none.
    const MissionInfo* TryGetMission(int index) const;

    // The following functions raise InvalidOperationError without `HasLocations`, and answer null for a level that is
    // left out.
    Location* GetCurrentLocation() const;
    /// An index outside the story gives its nearest level.
    Location* GetLocationAt(int index) const;

private:
    /// Null for a level that is left out.
    Location* LoadLevel(int index) const;

    Handle<GameMode> storyMode;
    std::vector<AssetReference> locations;  ///< by the index of their missions; each is loaded when its turn comes

    mutable std::set<int> brokenLevels;
};

}  // namespace Vrumble
