#pragma once

#include <optional>
#include <string>

#include "app/profile/Profile.h"

namespace Vrumble {

/// The game modes. Until there are any, this is only the name of the one that the player chose.
class GamemodeSettings {
public:
    static std::optional<std::string> CurrentModeName() {
        const std::string& chosen = Profile::CurrentGamemode();
        return chosen.empty() ? std::nullopt : std::optional(chosen);
    }
};

}  // namespace Vrumble
