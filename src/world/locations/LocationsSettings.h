#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "core/settings/ScriptableSettings.h"
#include "world/locations/Location.h"

namespace Vrumble {

/// All locations, in the order of the menu.
class LocationsSettings final : public ScriptableSettings<LocationsSettings> {
    DECLARE_TYPE(LocationsSettings)
public:
    const std::vector<Handle<Location>>& Locations() const { return locations; }

    /// Finds a location by the name of its asset, blanks around it aside. The first one when none has that name; null
    /// when there are no locations.
    Location* GetLocation(std::string_view name) const;
    /// Null when none has exactly that name.
    Location* GetLocationFast(std::string_view name) const;
    /// False also for one that doesn't exist.
    bool IsOpenedLocation(std::string_view name) const;
    /// Whether there is an open location where the player has never crashed.
    bool HasUnplayedLocation() const;

    /// For the designers' lists: "\r" for no location, then all of them.
    std::vector<std::string> GetNames_WithEmpty() const;

    void OnLoad() override;

private:
    std::vector<Handle<Location>> locations;
};

}  // namespace Vrumble
