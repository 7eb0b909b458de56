#pragma once

#include <cstdint>
#include <functional>
#include <optional>

#include "core/Vrumble.h"
#include "engine/base/FirstUse.h"

namespace Vrumble {

/// What the profile, uploads and adverts need to know of how the player gets on, and to tell. The scores and the
/// leagues, which build on this part of the game, put their answers here.
struct PlayerRecord {
    std::function<std::int64_t()> crashes = [] { return 0; };      ///< of the player's cars, in all rides together
    std::function<std::int64_t()> playedRides = [] { return 0; };  ///< since the first start
    std::function<std::int64_t()> playedDays = [] { return 0; };   ///< on which the game was started
    std::function<void()> countPlayedDay = [] {};                  ///< called on the first start of a day
    std::function<std::optional<std::int32_t>()> activeLeague = [] { return std::nullopt; };  ///< its id

    static PlayerRecord& Current() {
        static FirstUse<PlayerRecord> record;
        return record;
    }
};

}  // namespace Vrumble
