#pragma once

#include <optional>
#include <string>

#include "app/profile/Profile.h"

namespace Vrumble {

/// Where a ride takes place. Until there are locations, this is only the name of the one that the player chose.
class Location {
public:
    static std::optional<std::string> CurrentName() {
        const std::string& chosen = Profile::CurrentLocation();
        return chosen.empty() ? std::nullopt : std::optional(chosen);
    }
};

}  // namespace Vrumble
