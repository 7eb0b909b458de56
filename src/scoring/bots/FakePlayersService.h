#pragma once

#include <string>
#include <vector>

#include "core/Vrumble.h"

namespace Vrumble {

/// Names for the players whom the game only plays itself.
class FakePlayersService {
public:
    static constexpr const char* FAKE_PLAYER_NAMES_FILE = "BotsNames";

    /// Reads the names on first use.
    static const FakePlayersService& Instance();
    /// Raises DataError for a list that can't be read. Empty when there is none.
    static std::vector<std::string> LoadNamesList();

    const std::vector<std::string>& Names() const { return names; }

private:
    std::vector<std::string> names = LoadNamesList();
};

}  // namespace Vrumble
